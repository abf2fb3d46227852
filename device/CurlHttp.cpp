#include "device/CurlHttp.h"

#include "stage/Movie.h"

#include <atomic>
#include <curl/curl.h>
#include <dlfcn.h>
#include <mutex>
#include <thread>
#include <utility>

namespace device {

/// A function of libcurl; null where that is missing. The library brings twenty others along, for which players would
/// wait at the start, so it is opened with the first transfer.
template<class Function>
static Function *inCurl(const char *name)
{
	static void *const library = dlopen("libcurl.so.4", RTLD_NOW);
	return library ? reinterpret_cast<Function *>(dlsym(library, name)) : nullptr;
}

/// One question and what has come back so far.
class CurlHttp::Exchange {
public:
	Exchange(std::string address, Answers answers, std::function<void()> news)
		: address(std::move(address)), answers(std::move(answers)), news(std::move(news)),
		  thread([this] { transfer(); })
	{
	}
	~Exchange()
	{
		callOff();
		thread.join();
	}

	void callOff() { calledOff = true; }
	/// True once nothing more will come.
	bool deliver();

private:
	struct State {
		std::int64_t loaded = 0;
		std::int64_t total = 0;
		bool changed = false;
		bool finished = false;
		int failure = 0;
	};

	void transfer();
	void finish(int failure);
	template<class Change>
	void change(Change &&change);
	static std::size_t take(char *bytes, std::size_t, std::size_t size, void *exchange);
	static int progress(void *exchange, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t);

	const std::string address;
	const Answers answers;
	const std::function<void()> news;
	std::atomic<bool> calledOff = false;
	/// The thread's own until it has finished.
	std::string body;
	curl_off_t seen = 0;
	std::mutex guard;
	State state;
	std::thread thread;
};

/// Writes down what is new, and calls for delivery unless a call is on its way already.
template<class Change>
void CurlHttp::Exchange::change(Change &&change)
{
	bool first = false;
	{
		const std::lock_guard lock(guard);
		change(state);
		first = !std::exchange(state.changed, true);
	}
	if (first)
		news();
}

std::size_t CurlHttp::Exchange::take(char *bytes, std::size_t, std::size_t size, void *exchange)
{
	std::string &body = static_cast<Exchange *>(exchange)->body;
	// Nothing is asked for that is larger than a movie.
	if (body.size() + size > stage::Movie::largest)
		return 0;
	body.append(bytes, size);
	return size;
}

int CurlHttp::Exchange::progress(void *pointer, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t)
{
	auto &exchange = *static_cast<Exchange *>(pointer);
	// It is told every second, even when nothing has come.
	if (loaded > std::exchange(exchange.seen, loaded))
		exchange.change([&](State &state) { state.loaded = loaded, state.total = total; });
	return exchange.calledOff ? 1 : 0;
}

void CurlHttp::Exchange::transfer()
{
	const auto init = inCurl<decltype(curl_easy_init)>("curl_easy_init");
	const auto setOption = inCurl<decltype(curl_easy_setopt)>("curl_easy_setopt");
	const auto perform = inCurl<decltype(curl_easy_perform)>("curl_easy_perform");
	const auto getInfo = inCurl<decltype(curl_easy_getinfo)>("curl_easy_getinfo");
	const auto cleanUp = inCurl<decltype(curl_easy_cleanup)>("curl_easy_cleanup");
	if (!init || !setOption || !perform || !getInfo || !cleanUp)
		return finish(CURLE_FAILED_INIT);

	const std::unique_ptr<CURL, decltype(cleanUp)> curl(init(), cleanUp);
	const auto set = [&](CURLoption option, auto value) { setOption(curl.get(), option, value); };
	set(CURLOPT_URL, address.c_str());
	set(CURLOPT_PROTOCOLS_STR, "http,https");
	set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
	set(CURLOPT_FAILONERROR, 1L);
	set(CURLOPT_FOLLOWLOCATION, 1L);
	set(CURLOPT_MAXREDIRS, 5L);
	set(CURLOPT_NOSIGNAL, 1L);
	set(CURLOPT_CONNECTTIMEOUT, 30L);
	// A server that falls silent half-way counts as lost.
	set(CURLOPT_LOW_SPEED_LIMIT, 1L);
	set(CURLOPT_LOW_SPEED_TIME, 60L);
	// Closing the app doesn't wait for a name server.
	set(CURLOPT_QUICK_EXIT, 1L);
	set(CURLOPT_WRITEFUNCTION, take);
	set(CURLOPT_WRITEDATA, this);
	set(CURLOPT_NOPROGRESS, 0L);
	set(CURLOPT_XFERINFOFUNCTION, progress);
	set(CURLOPT_XFERINFODATA, this);

	const CURLcode error = perform(curl.get());
	long status = 0;
	getInfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
	finish(status >= 400 ? int(status) : int(error));
}

void CurlHttp::Exchange::finish(int failure)
{
	change([&](State &state) {
		state.failure = failure;
		state.finished = true;
	});
}

bool CurlHttp::Exchange::deliver()
{
	State now;
	{
		const std::lock_guard lock(guard);
		now = state;
		state.changed = false;
	}
	if (now.changed && now.loaded > 0 && now.failure == 0 && !calledOff && answers.progress)
		answers.progress(now.loaded, now.total);
	if (!now.finished)
		return false;
	if (now.failure != 0 && !calledOff && answers.failed)
		answers.failed(now.failure);
	if (now.failure == 0 && !calledOff && answers.done)
		answers.done(std::move(body));
	return true;
}

CurlHttp::CurlHttp(std::function<void()> news) : news(std::move(news)) {}

CurlHttp::~CurlHttp()
{
	// All at once, so that the last one isn't waited for after the first.
	for (const auto &exchange : exchanges)
		exchange->callOff();
}

std::unique_ptr<Transfer> CurlHttp::get(const std::string &address, Answers answers)
{
	struct Held : Transfer {
		explicit Held(const std::shared_ptr<Exchange> &exchange) : exchange(exchange) {}
		~Held() override
		{
			if (const auto held = exchange.lock())
				held->callOff();
		}
		std::weak_ptr<Exchange> exchange;
	};
	exchanges.push_back(std::make_shared<Exchange>(address, std::move(answers), news));
	return std::make_unique<Held>(exchanges.back());
}

void CurlHttp::deliver()
{
	// An answer may ask for more, so new exchanges can join the list meanwhile.
	for (const auto &exchange : std::list(exchanges))
		if (exchange->deliver())
			exchanges.remove(exchange);
}

}
