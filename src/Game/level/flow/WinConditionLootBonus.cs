namespace Marrowick.Game;

/// <summary>Who takes boosts into a level earns more of what wins it.</summary>
public sealed class WinConditionLootBonus : ASingleton<WinConditionLootBonus>
{
    public WinConditionLootBonus()
    {
        LevelConfigController.OnLevelInitResponse += OnLevelPrepared;
        LevelConfigController.OnLevelStartResponse += SetNumActiveBoosts;
        // The first use may come in a level that has begun.
        if (LevelConfigController.Instance.CurrentStartResponse is { } response)
            SetNumActiveBoosts(response);
    }

    /// <summary>As parts of the loot: without a boost, with one, and so on. The last holds for all above it.</summary>
    public static float[] LootBonuses => StaticConfigController.Instance.GetConstants() is { } constants
        ?
        [
            constants.winConditionLootBonus0, constants.winConditionLootBonus1, constants.winConditionLootBonus2,
            constants.winConditionLootBonus3,
        ]
        : [];

    /// <summary>That of <see cref="LootBonuses"/> which counts.</summary>
    public int LootMultiplierIndex { get; private set; }

    /// <summary>From a level's start until the next one is prepared: the boosts that were taken count.</summary>
    public bool LevelInProgress { get; private set; }

    /// <summary>The level offers boosts, and is won by something that they add to.</summary>
    public bool Actionable =>
        PlayerDataController.Instance.BoostConsumer.HasAnyLevelIntroPackage()
        && GetWinConditionType() is Level.WinConditionType.Hearts or Level.WinConditionType.Coins;

    public bool HasBonus => Actionable && Bonus > 0;

    private float Bonus => LootBonuses.ElementAtOrDefault(LootMultiplierIndex);

    public static Level.WinConditionType GetWinConditionType() => CustomerLootUtils.Goal;

    public string FormatBonusPercent() => MathUtils.RoundFloat(Bonus * 100).ToString();

    /// <summary>Empty without a bonus.</summary>
    public string FormatBonus() => HasBonus
        ? StringManager.Instance.GetString("LevelIntro:WinConditionLootBonus:Bonus", [FormatBonusPercent()])
        : "";

    /// <summary>What could be more; empty when it is.</summary>
    public string FormatBase()
    {
        var icon = CookingUtils.IsInCookingLevel() ? "truck_bucks" : GetWinConditionType().ToString().ToLowerInvariant();
        return HasBonus
            ? ""
            : StringManager.Instance.GetString(
                "LevelIntro:WinConditionLootBonus:Base", [IconUtils.FormatInlineIconTag(icon)]);
    }

    public void SetLootMultiplierIndex(int numBoosts) =>
        LootMultiplierIndex = Math.Max(Math.Min(numBoosts, LootBonuses.Length - 1), 0);

    /// <summary>The player is choosing.</summary>
    public void SetNumBoostsSelected(int numBoosts)
    {
        if (!LevelInProgress)
            SetLootMultiplierIndex(numBoosts);
    }

    /// <summary>What becomes of loot that a guest leaves.</summary>
    public int TryMultiplyLoot(InventoryType type, int refId, int quantity)
    {
        if (Bonus <= 0 || !MatchesWinCondition(type, refId))
            return quantity;
        return quantity + Math.Max(MathUtils.RoundFloat(Bonus * quantity), 1);
    }

    public override void Destroy()
    {
        LevelConfigController.OnLevelInitResponse -= OnLevelPrepared;
        LevelConfigController.OnLevelStartResponse -= SetNumActiveBoosts;
        base.Destroy();
    }

    private static bool MatchesWinCondition(InventoryType type, int refId) => GetWinConditionType() switch
    {
        Level.WinConditionType.Coins =>
            type == InventoryType.Currency && refId == (int)StaticConfig.CurrencyType.kCoins,
        Level.WinConditionType.Hearts => type == InventoryType.Heart,
        _ => false,
    };

    private void SetNumActiveBoosts(LevelStartResponse response)
    {
        SetLootMultiplierIndex(response.ActiveBoosts.Length);
        LevelInProgress = true;
    }

    private void OnLevelPrepared(LevelInitResponse response) => LevelInProgress = false;
}
