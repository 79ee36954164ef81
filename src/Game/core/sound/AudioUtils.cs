using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sounds that many screens share, chosen by what they are about.</summary>
public static partial class AudioUtils
{
    private const string GeneralUi = "event:/sfx/general_ui/";

    /// <summary>Above these shares of what the player had, a reward sounds bigger.</summary>
    private const float MediumReward = 0.1f;
    private const float LargeReward = 0.2f;

    /// <summary>For what is heard or twinkles with it. It must not change how a level goes.</summary>
    internal static RandomSource Chance => GameState.Of<RandomSource>();

    /// <summary>Goes by how many icons fly.</summary>
    public static void PlayFlyAudioForProjectiles(FlyToTargetType type, int numProjectiles)
    {
        if (numProjectiles == 0)
            return;
        var level = numProjectiles < 5 ? 1 : numProjectiles < 10 ? 2 : 3;
        Play(type switch
        {
            FlyToTargetType.Coin => $"{GeneralUi}coin_fly{level}",
            FlyToTargetType.Gold => $"{GeneralUi}gem_fly{level}",
            FlyToTargetType.Ticket or FlyToTargetType.TruckBucks => $"{GeneralUi}tickets_fly{level}",
            FlyToTargetType.Energy => $"{GeneralUi}energy_fly{level}",
            FlyToTargetType.Stars => "event:/sfx/level_outro_screen/star_fly",
            _ => "",
        });
    }

    /// <summary>Goes by how much the reward is beside what the player had.</summary>
    public static void PlayFlyAudioForAwardableItem(ItemQuantity itemQuantity)
    {
        var level = GetIntensityLevel(itemQuantity);
        Play(GeneralUi + (itemQuantity.type, itemQuantity.refId) switch
        {
            (AwardableItemType.Energy, _) => $"energy_fly{level}",
            (AwardableItemType.Currency, 1) => $"coin_fly{level}",
            (AwardableItemType.Currency, 2) => $"gem_fly{level}",
            (AwardableItemType.Currency, (>= 3 and <= 6) or 15) => $"tickets_fly{level}",
            (AwardableItemType.Currency, _) => "gem_fly3",
            _ => "swish_multi",
        });
    }

    /// <summary>1 to 3. The reward counts as received already.</summary>
    public static int GetIntensityLevel(ItemQuantity itemQuantity)
    {
        var owned = PlayerDataController.Instance.GetQuantity(itemQuantity.type, itemQuantity.refId);
        var before = owned - itemQuantity.quantity;
        if (before < 1)
            return 1;
        var ratio = (float)itemQuantity.quantity / before;
        return ratio > LargeReward ? 3 : ratio > MediumReward ? 2 : 1;
    }

    public static void PlayUpgradeSfx(PlayerUpgrade? state)
    {
        if (state is not null)
            Play("event:/sfx/store/store_upgrade_" + (state.level is >= 1 and <= 4 ? $"{state.level}" : "5_TEST"));
    }

    /// <summary>Nothing for what has no sound of its own.</summary>
    internal static void Play(string audioEvent, SceneObject? place = null)
    {
        if (audioEvent.Length > 0)
            AudioManager.Instance.PlaySound(audioEvent, obj: place);
    }
}
