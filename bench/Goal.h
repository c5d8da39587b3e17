// Measures work that has to be done within a given time.
#pragma once

#include <benchmark/benchmark.h>

#include <cstdio>
#include <ctime>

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

/// Says behind the result whether an average round stays within the goal.
inline void judge(benchmark::State& state, double goalSeconds, double averageSeconds) {
  char label[64];
  snprintf(label, sizeof label, "goal %g ms: %s", goalSeconds * 1e3, averageSeconds <= goalSeconds ? "met" : "MISSED");
  state.SetLabel(label);
}

/// Counts the thread's processor time, which other programs disturb least.
template <class Work>
void measure(benchmark::State& state, double goalSeconds, Work work) {
  const double seconds = secondsOf([&] {
    for (auto _ : state) work();
  });
  judge(state, goalSeconds, seconds / double(state.iterations()));
}
