#pragma once

#include <chrono>
#include <thread>

/// Waits for what another thread or program does. Where it doesn't come, this is false, and the test can end.
template<class Condition>
bool comes(Condition &&condition)
{
	constexpr std::chrono::seconds patience(60);
	const auto end = std::chrono::steady_clock::now() + patience;
	while (!condition()) {
		if (std::chrono::steady_clock::now() > end)
			return false;
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
	return true;
}
