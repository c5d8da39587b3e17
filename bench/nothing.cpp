// Starts and ends: what the system takes to load the libraries that the client is linked to.
int main() {}
