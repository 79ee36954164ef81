namespace Marrowick.Game;

/// <summary>What the player owns, can pay and gets.</summary>
public static partial class PlayerDataUtils;
