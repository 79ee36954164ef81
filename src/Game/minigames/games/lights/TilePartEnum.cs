namespace Marrowick.Game;

public enum TilePartEnum
{
    Top = 0,
    DownSide = 1,
    LeftSide = 2,
}
