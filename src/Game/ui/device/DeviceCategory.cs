namespace Marrowick.Game;

/// <summary>Devices whose screens leave some room free at an edge.</summary>
public enum DeviceCategory
{
    Other = 0,
    iPhoneX = 1,
    AndroidInset = 2,
}
