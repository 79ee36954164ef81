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

    /// <summary>How many boosts count; for more than the configuration knows, its last bonus holds.</summary>
    public int LootMultiplierIndex { get; private set; }

    /// <summary>From a level's start until the next one is prepared: the boosts that were taken count.</summary>
    public bool LevelInProgress { get; private set; }

    /// <summary>As a part of the loot.</summary>
    private float Bonus =>
        StaticConfigController.Instance.GetConstants() is { } constants
            ? LootMultiplierIndex switch
            {
                0 => constants.winConditionLootBonus0,
                1 => constants.winConditionLootBonus1,
                2 => constants.winConditionLootBonus2,
                _ => constants.winConditionLootBonus3,
            }
            : 0;

    /// <summary>The level offers boosts, and is won by something that they add to.</summary>
    public bool Actionable =>
        PlayerDataController.Instance.BoostConsumer.HasAnyLevelIntroPackage()
        && CustomerLootUtils.Goal is Level.WinConditionType.Hearts or Level.WinConditionType.Coins;

    public bool HasBonus => Actionable && Bonus > 0;

    public string FormatBonusPercent() => MathUtils.RoundFloat(Bonus * 100).ToString();

    /// <summary>Empty without a bonus.</summary>
    public string FormatBonus() => HasBonus
        ? StringManager.Instance.GetString("LevelIntro:WinConditionLootBonus:Bonus", [FormatBonusPercent()])
        : "";

    /// <summary>What could be more; empty when it is.</summary>
    public string FormatBase()
    {
        var icon = CookingUtils.IsInCookingLevel() ? "truck_bucks" : CustomerLootUtils.Goal.ToString().ToLowerInvariant();
        return HasBonus
            ? ""
            : StringManager.Instance.GetString(
                "LevelIntro:WinConditionLootBonus:Base", [IconUtils.FormatInlineIconTag(icon)]);
    }

    /// <summary>The player is choosing.</summary>
    public void SetNumBoostsSelected(int numBoosts)
    {
        if (!LevelInProgress)
            LootMultiplierIndex = numBoosts;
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

    private static bool MatchesWinCondition(InventoryType type, int refId) => CustomerLootUtils.Goal switch
    {
        Level.WinConditionType.Coins =>
            type == InventoryType.Currency && refId == (int)StaticConfig.CurrencyType.kCoins,
        Level.WinConditionType.Hearts => type == InventoryType.Heart,
        _ => false,
    };

    private void SetNumActiveBoosts(LevelStartResponse response)
    {
        LootMultiplierIndex = response.ActiveBoosts.Length;
        LevelInProgress = true;
    }

    private void OnLevelPrepared(LevelInitResponse response) => LevelInProgress = false;
}
