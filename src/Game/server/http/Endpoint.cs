namespace Marrowick.Game;

public enum Endpoint
{
    kTest = 0,
    kMarrowickApi = 1,
    kLogin = 2,
}
