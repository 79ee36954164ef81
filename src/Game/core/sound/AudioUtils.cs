using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays sounds that many screens share.</summary>
public static partial class AudioUtils
{
    private const string GeneralUi = "event:/sfx/general_ui/";

    /// <summary>Ratio of reward to previous amount above which a bigger sound plays.</summary>
    private const float MediumReward = 0.1f;
    private const float LargeReward = 0.2f;

    /// <summary>
    /// Random source for sounds and their effects, separate so that they do not change the course of a level.
    /// </summary>
    internal static RandomSource Chance => GameState.Of<RandomSource>();

    /// <summary>Chooses the sound by the number of flying icons.</summary>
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

    /// <summary>Chooses the sound by the size of the reward compared with what the player had.</summary>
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

    /// <summary>Returns 1 to 3. Expects that the reward has already been added to the inventory.</summary>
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
