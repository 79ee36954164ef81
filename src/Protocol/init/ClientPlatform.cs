/*
 * Numbers the platforms from one, unlike FlatClientPlatform, which starts at zero.
 */
namespace Marrowick.Protocol.AppProtos;

public enum ClientPlatform
{
    ios = 1,
    android = 2,
}
