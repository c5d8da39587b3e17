/*
 * Runs the application and returns its result as the exit code.
 */
#include "app/ClientApplication.h"

int main() { return ClientApplication().run(); }
