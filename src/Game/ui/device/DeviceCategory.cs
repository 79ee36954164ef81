namespace Marrowick.Game;

/// <summary>Device types whose screens need free space at an edge.</summary>
public enum DeviceCategory
{
    Other = 0,
    iPhoneX = 1,
    AndroidInset = 2,
}
