namespace Marrowick.Game;

public enum PayloadFormat
{
    /// <summary>The request's own bytes; a request made with it takes the usual format instead.</summary>
    kUnspecified = 0,
    kJson = 1,
    kProto = 2,
    kFlat = 3,
    kText = 4,
}
