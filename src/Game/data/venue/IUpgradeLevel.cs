namespace Marrowick.Game;

/// <summary>One level that a station or a supply can be raised to.</summary>
public interface IUpgradeLevel
{
    int Level { get; }

    /// <summary>Without a price the level is owned from the start.</summary>
    bool HasCost();
}
