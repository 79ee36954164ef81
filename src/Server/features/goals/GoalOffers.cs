namespace Marrowick.Server;

/// <summary>Finds goals that the player can reach today.</summary>
internal sealed class GoalOffers
{
    private const int StarsPerGoal = 2;

    private readonly Turn m_Turn;
    private readonly GoalTable.Rules m_Rules;
    private readonly LevelPath m_Level;
    private readonly ChapterRules m_Chapter;

    /// <param name="played">
    /// Level in which the player will work on them. Null for the current level of quick play, or the furthest one of
    /// the story.
    /// </param>
    public GoalOffers(Turn turn, LevelPath? played = null)
    {
        m_Turn = turn;
        m_Rules = turn.Rules.Get<GoalTable>().DailyGoals;
        var levels = turn.Rules.Get<LevelTable>();
        m_Level = played ?? QuickPlay.Find(turn)?.Level
            ?? turn.State<LevelState>().FindFurthest(levels, static _ => true)!;
        m_Chapter = levels.FindChapter(m_Level)!.At(turn.Now);
    }

    /// <summary>
    /// Furthest unlocked level that can advance the goal. Null if any level can, or if that of quick play does. For
    /// upgrades, the level whose store sells them.
    /// </summary>
    public static LevelPath? SuggestLevel(Turn turn, GoalTable.Wish wish)
    {
        if (wish.Type == "buyUpgrades")
        {
            var offers = new GoalOffers(turn);
            return offers.FindLevelWithUpgrades(offers.CanPayWithoutPearls)
                ?? offers.FindLevelWithUpgrades(static _ => true);
        }
        return !NeedsCertainLevel(wish) || QuickPlay.Find(turn)?.Level is { } dealt && IsServedIn(dealt)
            ? null
            : turn.State<LevelState>().FindFurthest(turn.Rules.Get<LevelTable>(), IsServedIn);

        bool IsServedIn(LevelPath level) => new GoalOffers(turn, level).IsServed(wish);
    }

    /// <summary>Types of all goals that are possible now.</summary>
    public string[] FindTypes() => [.. m_Rules.Targets.Keys.Where(type => Find(type) is not null)];

    /// <summary>Returns whether the level can advance the goal.</summary>
    public bool IsServed(GoalTable.Wish wish) => !NeedsCertainLevel(wish) || wish.Type switch
    {
        "serveSupply" => new Menu(m_Turn.Rules.Get<PartyTable>(), m_Chapter, m_Level).HasSupply(wish.RefId),
        "serveCharacter" => FindGuests().Contains(wish.RefId),
        "earnCoinsInVenue" => m_Level.VenueId == wish.RefId,
        _ => Boosts.Find(m_Turn, m_Level).Any(boost => boost.Id == wish.RefId),
    };

    /// <summary>Returns whether the level can advance the goal, and the next chapter can, too.</summary>
    public bool IsServedOn(GoalTable.Wish wish) =>
        IsServed(wish) && (wish.Type != "serveSupply" || wish.RefId == 0 || FindDishes().Contains(wish.RefId));

    /// <summary>Returns whether there is still something to buy for the goal, even if it is too expensive now.</summary>
    public bool IsLeft(GoalTable.Wish wish) => wish.Type switch
    {
        "buyUpgrades" => FindLevelWithUpgrades(static _ => true) is not null,
        "changeMapItem" => IsLookLeft(),
        _ => true,
    };

    /// <summary>Draws the goal's subject. Returns null when no goal of that type is possible.</summary>
    public GoalTable.Wish? Draw(string type) => Find(type) is { Length: > 0 } wishes
        ? Chance.Pick(m_Turn, wishes, static _ => 1)
        : null;

    /// <summary>Supports types that are never drawn, too: they accept any subject.</summary>
    public GoalTable.Wish Make(string type) => Draw(type) ?? new GoalTable.Wish(
        type,
        m_Rules.Targets.GetValueOrDefault(type, 1),
        type.StartsWith("use", StringComparison.Ordinal) ? m_Turn.Rules.Get<BoostTable>().Boosts[0].Id : 0);

    private static bool NeedsCertainLevel(GoalTable.Wish wish) =>
        wish.RefId != 0 && wish.Type is ("serveSupply" or "serveCharacter" or "earnCoinsInVenue" or "useBoost");

    /// <returns>Null if the type is not possible.</returns>
    private GoalTable.Wish[]? Find(string type)
    {
        var target = m_Rules.Targets.GetValueOrDefault(type);
        GoalTable.Wish[] wishes = type switch
        {
            "serveSupply" => About(FindDishes()),
            "serveCharacter" => About(FindGuests()),
            "serveMaxHappinessCustomers" or "colorMatchCustomer" or "triggerBriskoMode" => About([0]),
            "earnCoinsInVenue" => FindLastWages() is > 0 and var coins
                ? [new GoalTable.Wish(type, target * coins, m_Level.VenueId)]
                : [],
            "earnStars" => About(!Inventory.HasUnlocked(m_Turn, QuickPlay.Unlock) && CountStarsLeft() >= StarsPerGoal * target ? [0] : []),
            "useBoost" => About(FindBoosts()),
            "buyUpgrades" => About(FindLevelWithUpgrades(CanPayWithoutPearls) is not null ? [0] : []),
            "levelCharacter" => About(CanRaiseGuest() ? [0] : []),
            "playEventLevel" => About(IsEventOnAllDay() ? [0] : []),
            _ => [],
        };
        return wishes.Length > 0 ? wishes : null;

        GoalTable.Wish[] About(IEnumerable<int> ids) => [.. ids.Select(id => new GoalTable.Wish(type, target, id))];
    }

    /// <summary>Those that the next chapter has too, if any, since the player may reach it on the same day.</summary>
    private int[] FindDishes()
    {
        int[] dishes =
        [
            .. new Menu(m_Turn.Rules.Get<PartyTable>(), m_Chapter, m_Level)
                .Find(SupplyRules.Dish)
                .Where(static supply => !supply.UseOf.Rare)
                .Select(static supply => supply.Id),
        ];
        var next = m_Turn.Rules.Get<LevelTable>().FindChapter(m_Level with { ChapterId = m_Level.ChapterId + 1 });
        int[] lasting = [.. dishes.Intersect(next?.SupplyIds ?? [])];
        return lasting.Length > 0 ? lasting : dishes;
    }

    private int[] FindGuests() => Characters.FindVisitors(m_Turn, m_Level);

    /// <summary>Wages of the furthest shift, rounded down to tens.</summary>
    private int FindLastWages()
    {
        var levels = m_Turn.Rules.Get<LevelTable>();
        var last = m_Turn.State<LevelState>().Progress
            .Where(progress => progress.Stars.Length > 0 && LevelTable.IsOfStory(progress.Level)
                && levels.IsInStory(progress.Level) && levels.FindLevel(progress.Level)!.Goal == "Coins")
            .MaxBy(static progress => progress.Level);
        return (last?.HighScore ?? 0) / 10 * 10;
    }

    private int CountStarsLeft()
    {
        var levels = m_Turn.Rules.Get<LevelTable>();
        return m_Turn.State<LevelState>().Progress
            .Where(progress => LevelTable.IsOfStory(progress.Level) && levels.IsInStory(progress.Level))
            .Sum(progress => levels.FindLevel(progress.Level)!.WinConditions.Length - progress.Stars.Length);
    }

    private IEnumerable<int> FindBoosts() => Boosts.Find(m_Turn, m_Level)
        .Where(boost => Inventory.Count(m_Turn, Boosts.Type, boost.Id) > 0)
        .Select(static boost => boost.Id);

    /// <summary>Returns the furthest unlocked level of the last chapter that has upgrades left, or null.</summary>
    private LevelPath? FindLevelWithUpgrades(Func<ItemQuantity[], bool> canPay)
    {
        var levels = m_Turn.Rules.Get<LevelTable>();
        var known = new HashSet<(int, int)>();
        return m_Turn.State<LevelState>().FindFurthest(
            levels,
            level => known.Add((level.VenueId, level.ChapterId))
                && CanUpgrade(level.VenueId, levels.FindChapter(level)!.At(m_Turn.Now), canPay));
    }

    private bool CanUpgrade(int venueId, ChapterRules chapter, Func<ItemQuantity[], bool> canPay) =>
        Enum.GetValues<UpgradeKind>().Any(kind => Upgrades.ThingsOf(m_Turn, venueId, kind).Any(thing =>
            (kind == UpgradeKind.Supply ? chapter.SupplyIds : chapter.StationIds).Contains(thing.Id)
            && Upgrades.FindNext(m_Turn, kind, thing) is { Cost: { } cost } next
            && Upgrades.IsOpen(m_Turn, thing.OpeningOf(next))
            && canPay(cost)));

    private bool IsLookLeft() => m_Turn.Rules.Get<MapTable>().MapItemGroups.Any(group =>
        group.Server is { IsBuiltByStory: false, IsOfTownHall: false }
        && Places.Find(m_Turn, group) is not { IsBuilding: true }
        && group.Items.Any(item => !item.IsDefault
            && !Places.Owns(m_Turn, group, item.Id)
            && Places.IsUnlocked(m_Turn, group, item)));

    private bool CanPayWithoutPearls(ItemQuantity[] cost) =>
        !cost.Any(ItemQuantity.Gems(0).IsOfSameSort) && Inventory.CanPay(m_Turn, ItemQuantity.Join(cost));

    private bool CanRaiseGuest() =>
        Characters.FindLevelsInReach(m_Turn).Any(next => CanPayWithoutPearls(next.Cost ?? []));

    private bool IsEventOnAllDay() => Events.FindAll(m_Turn).Any(run =>
        run.IsOn && run.Run.End >= Calendar.StartOfDay(Calendar.DayOf(m_Turn.Now) + 1));
}
