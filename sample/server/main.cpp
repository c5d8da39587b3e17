// Runs the sample servers until it is told to stop, or whoever started it is gone.
#include <sys/prctl.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <string>

#include "sample/server/Server.h"

int main(int count, char** arguments) {
  const pid_t parent = getppid();
  sample::ServerOptions options{.http = 8080, .login = 6020, .game = 7000};
  for (int i = 1; i < count; ++i) {
    const std::string word = arguments[i];
    const size_t split = word.find('=');
    // Splits at the first '=', so a value may contain more of them. A word without one has an
    // empty value, which atoi turns into 0 for a port, so "--http" alone asks for any free one.
    const std::string name = word.substr(0, split), value = split == std::string::npos ? "" : word.substr(split + 1);
    if (name == "--files")
      options.files = value;
    else if (name == "--world")
      options.world = value;
    else if (name == "--http")
      options.http = atoi(value.c_str());
    else if (name == "--login")
      options.login = atoi(value.c_str());
    else if (name == "--game")
      options.game = atoi(value.c_str());
    else {
      fprintf(stderr,
              "usage: %s [--files=FOLDER] [--world=FILE] [--http=PORT] [--login=PORT] [--game=PORT]\n"
              "A port of 0 is any free one.\n",
              arguments[0]);
      return 2;
    }
  }

  sigset_t stop;  // before the server's thread starts, so that it keeps them out too
  sigemptyset(&stop);
  for (const int signal : {SIGINT, SIGTERM}) sigaddset(&stop, signal);
  // Blocked signals stay pending until sigwait takes them, instead of ending the process at once.
  pthread_sigmask(SIG_BLOCK, &stop, nullptr);
  prctl(PR_SET_PDEATHSIG, SIGTERM);
  // The parent may have gone before prctl took effect, and then no signal would come. A changed
  // parent id shows that.
  if (getppid() != parent) return 0;

  using sample::Port;
  const sample::Server server(options);
  // A port that is still 0 here isn't being served, so the start has failed.
  if (!server.port(Port::http) || !server.port(Port::login) || !server.port(Port::game)) return 1;
  printf("http %d, login %d, game %d\n", server.port(Port::http), server.port(Port::login), server.port(Port::game));
  // Output into a pipe is buffered, and whoever started the program waits for this line.
  fflush(stdout);
  int signal;
  // Sleeps until a stop signal arrives; returning then destroys the server.
  sigwait(&stop, &signal);
}
