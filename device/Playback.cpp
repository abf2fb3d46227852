/*
 * Decodes a recording piece by piece as it is heard: mixInto() has read() feed the converter until
 * it holds enough, then adds the result to the mix while volume moves towards wanted. Without a
 * converter it is unopened or at rest, and the next mixInto() sets one up. setVolume() and fade()
 * only store atomics, so other threads may call them during mixing.
 */
#include "device/Playback.h"

#include <SDL_audio.h>
#include <algorithm>
#include <cstdio>
#include <cstring>
#include <sndfile.hh>

namespace device {

Playback::Playback(Sounds::Recording recording, Times times, double volume)
	: times(times), place(std::make_shared<Place>(std::move(recording))),
	  volume(times == Times::once ? float(volume) : 0), wanted(float(volume))
{
}

bool Playback::open()
{
	SF_VIRTUAL_IO bytes = {
		.get_filelen = [](void *place) { return sf_count_t(static_cast<Place *>(place)->recording->size()); },
		.seek =
			[](sf_count_t to, int from, void *data) {
				const auto place = static_cast<Place *>(data);
				const auto size = std::int64_t(place->recording->size());
				const std::int64_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? place->at : size;
				return sf_count_t(place->at = std::clamp<std::int64_t>(start + to, 0, size));
			},
		.read =
			[](void *into, sf_count_t count, void *data) {
				const auto place = static_cast<Place *>(data);
				count = std::min<sf_count_t>(count, sf_count_t(place->recording->size()) - place->at);
				std::memcpy(into, place->recording->data() + place->at, std::size_t(count));
				place->at += count;
				return count;
			},
		.write = nullptr,
		.tell = [](void *place) { return sf_count_t(static_cast<Place *>(place)->at); },
	};
	// After rest() the file is still here with its position, so only the converter is made anew.
	if (!file)
		file = std::make_shared<SndfileHandle>(bytes, place.get());
	if (file->error() == 0)
		converter.reset(
			SDL_NewAudioStream(AUDIO_F32SYS, Uint8(file->channels()), file->samplerate(), AUDIO_F32SYS, 2, rate),
			SDL_FreeAudioStream);
	return converter != nullptr;
}

void Playback::rest()
{
	converter.reset();
	volume = 0;
}

void Playback::fade()
{
	wanted = 0;
	// Silence alone, as after setVolume(0), lets it play on unheard; with this flag, silence is
	// the end.
	fades = true;
}

/// Compressed music ends a little beside where it begins. The beginning starts from the end, and glides to its own
/// place.
void Playback::join()
{
	constexpr std::size_t glides = 300;
	for (std::size_t channel = 0; channel < last.size(); ++channel) {
		// If the last value was 0.3 and the first is 0.1, the gap of 0.2 lifts moment 0 to 0.3,
		// moment 150 by 0.1, and moment 300 no more.
		const float gap = last[channel] - moments[channel];
		for (std::size_t moment = 0; moment < glides; ++moment)
			moments[moment * last.size() + channel] += gap * float(glides - moment) / glides;
	}
}

bool Playback::read()
{
	constexpr sf_count_t atOnce = 2048;
	const auto channels = std::size_t(file->channels());
	moments.resize(atOnce * channels);
	sf_count_t count = file->readf(moments.data(), atOnce);
	if (count <= 0 && times == Times::forever) {
		file->seek(0, SEEK_SET);
		count = file->readf(moments.data(), atOnce);
		join();
	}
	// Nothing even from the beginning: an empty recording ends here instead of looping.
	if (count <= 0)
		return false;
	const std::size_t size = std::size_t(count) * channels;
	last.assign(moments.begin() + std::ptrdiff_t(size - channels), moments.begin() + std::ptrdiff_t(size));
	return SDL_AudioStreamPut(converter.get(), moments.data(), int(size * sizeof(float))) == 0;
}

void Playback::mixInto(std::span<float> heard)
{
	// From all to nothing it takes 0.3 s.
	constexpr float step = 1 / (0.3f * rate);
	over = over || (!converter && !open());
	const auto size = int(heard.size_bytes());
	while (!over && SDL_AudioStreamAvailable(converter.get()) < size)
		if (!read()) {
			SDL_AudioStreamFlush(converter.get());
			over = true;
		}
	// After a flush there may be less than was asked for, and the rest stays silent.
	moments.assign(heard.size(), 0);
	SDL_AudioStreamGet(converter.get(), moments.data(), size);
	for (std::size_t moment = 0; moment + 1 < heard.size(); moment += 2) {
		// The last step is cut to fit, so volume lands exactly on wanted and can equal 0 below.
		// From 0.8 to 0 takes 10584 moments, or 0.24 s.
		volume += std::clamp(wanted - volume, -step, step);
		heard[moment] += moments[moment] * volume;
		heard[moment + 1] += moments[moment + 1] * volume;
	}
	over = over || (fades && volume == 0);
}

}
