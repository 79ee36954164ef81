namespace Marrowick.Game;

public enum HttpMethod
{
    /// <summary>Sends parameters in the URL.</summary>
    kGet = 0,

    /// <summary>Sends parameters in the body.</summary>
    kPost = 1,
}
