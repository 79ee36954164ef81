namespace Marrowick.Game;

public enum HttpMethod
{
    /// <summary>Parameters go into the address.</summary>
    kGet = 0,

    /// <summary>Parameters go into the body.</summary>
    kPost = 1,
}
