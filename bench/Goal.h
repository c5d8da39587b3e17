// Measures work that has to be done within a given time.
#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <initializer_list>
#include <string>
#include <vector>

/// Of this thread, which other programs disturb least.
inline double processorSeconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

template <class Work>
double secondsOf(Work work) {
  const double start = processorSeconds();
  work();
  return processorSeconds() - start;
}

inline double median(std::vector<double> values) {
  std::ranges::nth_element(values, values.begin() + ptrdiff_t(values.size() / 2));
  return values[values.size() / 2];
}

struct Goal {
  const char* what;
  double measured, most;
  const char* unit = "ms";
};

/// Says behind the result whether each goal is met.
inline void judge(benchmark::State& state, std::initializer_list<Goal> goals) {
  std::string all;
  for (const auto& [what, measured, most, unit] : goals) {
    char text[120];
    snprintf(text, sizeof text, "%s%s %.3g of %g %s: %s", all.empty() ? "" : ", ", what, measured, most, unit,
             measured <= most ? "met" : "MISSED");
    all += text;
  }
  state.SetLabel(all);
}

inline void judge(benchmark::State& state, double goalSeconds, double averageSeconds) {
  judge(state, {{"average", averageSeconds * 1e3, goalSeconds * 1e3}});
}

/// For work that an average round has to do in this time.
template <class Work>
void measure(benchmark::State& state, double goalSeconds, Work work) {
  const double seconds = secondsOf([&] {
    for (auto _ : state) work();
  });
  judge(state, goalSeconds, seconds / double(state.iterations()));
}
