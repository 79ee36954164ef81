/*
 * Numbers start at zero, so casting to or from ClientPlatform gives wrong platforms.
 */
namespace Marrowick.Protocol.Flat;

public enum FlatClientPlatform : sbyte
{
    ios = 0,
    android = 1,
}
