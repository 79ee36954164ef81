namespace Marrowick.Game;

/// <summary>Bonus for using boosts: the player earns more of what the level's goal requires.</summary>
public sealed class WinConditionLootBonus : ASingleton<WinConditionLootBonus>
{
    public WinConditionLootBonus()
    {
        LevelConfigController.OnLevelInitResponse += OnLevelPrepared;
        LevelConfigController.OnLevelStartResponse += SetNumActiveBoosts;
        // The instance may be created during a running level.
        if (LevelConfigController.Instance.CurrentStartResponse is { } response)
            SetNumActiveBoosts(response);
    }

    /// <summary>Factors indexed by number of boosts. The last one applies to all higher numbers.</summary>
    public static float[] LootBonuses => StaticConfigController.Instance.GetConstants() is { } constants
        ?
        [
            constants.winConditionLootBonus0, constants.winConditionLootBonus1, constants.winConditionLootBonus2,
            constants.winConditionLootBonus3,
        ]
        : [];

    /// <summary>Current index in <see cref="LootBonuses"/>.</summary>
    public int LootMultiplierIndex { get; private set; }

    /// <summary>
    /// True from the start of a level until the next one is prepared, during which the selected boosts are fixed.
    /// </summary>
    public bool LevelInProgress { get; private set; }

    /// <summary>True when the level offers boosts and its goal is affected by the bonus.</summary>
    public bool Actionable =>
        PlayerDataController.Instance.BoostConsumer.HasAnyLevelIntroPackage()
        && GetWinConditionType() is Level.WinConditionType.Hearts or Level.WinConditionType.Coins;

    public bool HasBonus => Actionable && Bonus > 0;

    private float Bonus => LootBonuses.ElementAtOrDefault(LootMultiplierIndex);

    public static Level.WinConditionType GetWinConditionType() => CustomerLootUtils.Goal;

    public string FormatBonusPercent() => FormatPercent(Bonus);

    /// <summary>Returns an empty string when there is no bonus.</summary>
    public string FormatBonus() => HasBonus
        ? StringManager.Instance.GetString("LevelIntro:WinConditionLootBonus:Bonus", [FormatBonusPercent(), FormatIcon()])
        : "";

    /// <summary>Returns the text that advertises the bonus, or an empty string when there already is one.</summary>
    public string FormatBase()
    {
        if (HasBonus)
            return "";
        // Where more boosts are offered than there are bonuses, not each of them adds one.
        if (PlayerDataController.Instance.BoostConsumer.GetLevelIntroPackage(LootBonuses.Length - 1) is not null)
            return StringManager.Instance.GetString(
                "LevelIntro:WinConditionLootBonus:Most", [FormatPercent(LootBonuses[^1]), FormatIcon()]);
        return StringManager.Instance.GetString(
            CookingUtils.IsInCookingLevel() ? "CookingLevelIntro:BoostBonus" : "LevelIntro:WinConditionLootBonus:Base",
            [FormatIcon(), FormatPercent(LootBonuses.ElementAtOrDefault(1))]);
    }

    public void SetLootMultiplierIndex(int numBoosts) =>
        LootMultiplierIndex = Math.Max(Math.Min(numBoosts, LootBonuses.Length - 1), 0);

    /// <summary>Updates the bonus while the player is selecting boosts.</summary>
    public void SetNumBoostsSelected(int numBoosts)
    {
        if (!LevelInProgress)
            SetLootMultiplierIndex(numBoosts);
    }

    /// <summary>Returns the loot quantity including the bonus, which is at least 1. 0 stays 0.</summary>
    public int TryMultiplyLoot(InventoryType type, int refId, int quantity)
    {
        if (quantity < 1 || Bonus <= 0 || !MatchesWinCondition(type, refId))
            return quantity;
        return quantity + Math.Max(MathUtils.RoundFloat(Bonus * quantity), 1);
    }

    public override void Destroy()
    {
        LevelConfigController.OnLevelInitResponse -= OnLevelPrepared;
        LevelConfigController.OnLevelStartResponse -= SetNumActiveBoosts;
        base.Destroy();
    }

    private static string FormatPercent(float bonus) => MathUtils.RoundFloat(bonus * 100).ToString();

    private static string FormatIcon() => IconUtils.FormatInlineIconTag(
        CookingUtils.IsInCookingLevel() ? "truck_bucks" : GetWinConditionType().ToString().ToLowerInvariant());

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
