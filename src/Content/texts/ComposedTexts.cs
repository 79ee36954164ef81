/*
 * Lists text ids that the game puts together at run time, so that TextCheck can confirm they exist
 * and count them as used. All joins the expanded patterns with the ids found in the fields of
 * DailyGoalDescHelper, and works them out anew on each enumeration.
 */
using System.Text.RegularExpressions;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Ids that the game composes from fixed parts. Those that contain a number or name of a table are checked by the
/// feature of that table: see <see cref="ConfigurationCheck.NeedsText"/>.
/// </summary>
internal static partial class ComposedTexts
{
    /// <summary>
    /// Braces hold alternatives separated by commas, and an empty one adds nothing:
    /// OutOfEnergyModal:{,Event:}{FullSuppliesTitle,FullSuppliesDesc} gives four ids, the first
    /// being OutOfEnergyModal:FullSuppliesTitle.
    /// </summary>
    private static readonly string[] s_Patterns =
    [
        "Awardable:LevelContinue:{Generic,NonCooking,Cooking}:Name:{Singular,Plural}",
        "BriskoDelight:BriskoDelightScreen:PimsySpeechBubble:{ItemTitle1,ItemTitle2,ItemTitle3}",
        "CharacterLibrary:NewLook:More",
        "CharacterSkinEffect_Sailor",
        "GachaOdds:{Item,Loot}:{Guaranteed,Chance}",
        "GachaOdds:Loot:Guaranteed:Once",
        "MapItem:UnlockReqDesc:Memento:Any:{Single,Multiple}",
        "Memento:Generic:Grade{1,2,3}",
        "OutOfEnergyModal:{,Event:,Cooking:}{Title,MoreSuppliesIn}",
        "OutOfEnergyModal:{,Event}BuyButtonPressedContext:Title",
        "OutOfEnergyModal:{,Event:}{FullSuppliesTitle,FullSuppliesDesc}",
        "QuestModal:NoQuestsSlot:Msg_{NIPEventBackSoon,NoQuests}",
        "QuestModal:Slot:MapItemActionButton:{Build,BuildEach,Choose,Accelerate,Acknowledge,InsufficientStars}",
        "QuestModal:Slot:SpendActionButton:{EnoughCurrency,InsufficientCurrency,InsufficientCurrency:Earn}",
        "QuestModal:Slot:TimeLeft_{DDHH,HHMM,MMSS,SS}",
        "QuickPlay:Goal:{Hearts,Customers,Coins}",
        "RewardsModal:Clothes:More",
        "SaveFileConflict:PlayerProgress:{NewLines,Spaces}",
        "VenueStore:HeroSlot:CoinsToSpare:More",
        "WinCondition:Collect:{Hearts,Customers,Coins}",
        "cooking-store:odds-info-modal:{station,supply}-box-{title,message}",
        "cooking-store:{supply-unlock,supply-upgrade,station-upgrade}-slot:desc",
        "letter:from:{mabel,nell,otis,finn}",
    ];

    public static IEnumerable<string> All => s_Patterns.SelectMany(Expand).Concat(DailyGoals);

    /// <summary>
    /// Reads the public fields by reflection, so a new goal is included without a change here.
    /// GetValue(null) only works for static fields; OfType drops nulls and values of other types.
    /// </summary>
    private static IEnumerable<string> DailyGoals => typeof(DailyGoalDescHelper).GetFields()
        .Select(static goal => goal.GetValue(null))
        .OfType<GoalDescStrings>()
        .SelectMany(static goal =>
            (string[])[goal.doActionManyTimesStringId, goal.doActionOnceStringId, goal.descWithProgressStringId]);

    /// <summary>
    /// Replaces the first group with each of its parts, between the text before it ($`) and after
    /// it ($'), then expands the results until no braces are left. Two groups of 3 and 2 parts thus
    /// give 6 ids.
    /// </summary>
    private static IEnumerable<string> Expand(string pattern) => Choice().Match(pattern) is { Success: true } choice
        ? choice.Groups[1].Value.Split(',').SelectMany(part => Expand(choice.Result($"$`{part}$'")))
        : [pattern];

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex Choice();
}
