namespace Marrowick.Game;

public enum PayloadFormat
{
    /// <summary>Raw bytes. Requests created with this value use the default format instead.</summary>
    kUnspecified = 0,
    kJson = 1,
    kProto = 2,
    kFlat = 3,
    kText = 4,
}
