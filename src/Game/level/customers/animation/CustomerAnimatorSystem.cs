/*
 * Turns a party's state, anger, override and destination into one CustomerAnimationCommand and
 * plays it on each member's figure. A change to any of these four triggers Execute, where Choose
 * builds the command and Play applies it. Names come from m_StateNames, which Initialize may alter
 * from a configuration, unless a station supplies its own. An override needs a one-time command to
 * stay; once it is removed, the trigger fires again and the party returns to the animation of its
 * state.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Chooses the animations of a party's members, named after its state or replaced by its station.</summary>
public sealed class CustomerAnimatorSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private readonly GameContext m_Context = contexts.game;
    /// <summary>
    /// Buffer shared by the calls of Play, which fills it for one party and empties it at the end.
    /// </summary>
    private readonly List<GameEntity> m_Members = [];

    /// <summary>
    /// Starts with the enum names, so renaming a CustomerState also changes the animation that is
    /// looked for. Every state has an entry, which the last lookup in GetStateAnimation relies on.
    /// </summary>
    private readonly Dictionary<CustomerState, string> m_StateNames =
        Enum.GetValues<CustomerState>().ToDictionary(state => state, state => state.ToString());

    private CustomerStateMap? m_StateMap;

    public void Initialize()
    {
        if (DLCController.Instance.AssetLoader.TryLoadImmediately(
            ref m_StateMap, AssetInBundle.kCustomerAnimationOverrideConfig))
            m_StateMap!.Override(m_StateNames);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.Angry.AddedOrRemoved(), GameMatcher.CustomerAnimationOverride.AddedOrRemoved(),
        GameMatcher.CustomerState.Added(), GameMatcher.Destination2D.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => entity.hasCustomerState;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            var command = Choose(customer);
            // Without a countdown nothing would mark the end of the override, so it is dropped at
            // once. This also clears overrides that do not fit the current state.
            if (customer.hasCustomerAnimationOverride && !command.needsCountdown)
                customer.RemoveCustomerAnimationOverride();
            Play(customer, command);
        }
    }

    private static CustomerAnimationCommand Once(string name, string? alternate = null) =>
        new() { animationName = name, alternateAnimationName = alternate, needsCountdown = true };

    private CustomerAnimationCommand Choose(GameEntity customer)
    {
        CustomerAnimationOverrideType? type =
            customer.hasCustomerAnimationOverride ? customer.customerAnimationOverride.overrideType : null;
        // Returns before the travel check below, so a specified command is played even when the
        // party has a destination.
        if (type == CustomerAnimationOverrideType.SpecifiedInTheCommand)
            return customer.customerAnimationOverride.command.GetValueOrDefault();
        var name = GetStateAnimation(customer, customer.customerState.state);
        // An angry party in WaitingForRequest gets "WaitingForRequestAngry", with
        // "WaitingForRequest" as the alternate for figures that lack it.
        var command = ChooseOverride(customer, type, name) ?? new CustomerAnimationCommand
        {
            animationName = customer.isAngry ? $"{name}Angry" : name,
            alternateAnimationName = name,
            needsCountdown = CustomerUtils.IsAboutToLeave(customer),
            shouldLoop = !CustomerUtils.IsInLeavingState(customer),
        };
        // Replaces only the first name. The alternate stays, so a figure without the travel
        // animation falls back to it, and a countdown is kept.
        if (customer is { hasDestination2D: true, hasTransform: true })
            command.animationName = GetStateAnimation(customer, CustomerState.Traveling);
        return command;
    }

    /// <returns>Null when there is no override or it does not fit the current state.</returns>
    private CustomerAnimationCommand? ChooseOverride(
        GameEntity customer, CustomerAnimationOverrideType? type, string name)
    {
        var state = customer.customerState.state;
        var isInRoom = CustomerStationUtils.GetStation(customer, m_Context) is { isRoomStyleStation: true };
        var stands = isInRoom || CustomerUtils.IsInLineState(customer)
            || state is CustomerState.NightclubActivity or CustomerState.PlayingArcade;
        // Activity states may cheer even if they count as processing. Other states may not while
        // processing or traveling.
        var canCheer = CustomerActivityUtils.IsActivityState(state)
            || !(CustomerUtils.IsProcessingState(state) || state == CustomerState.Traveling);
        return type switch
        {
            CustomerAnimationOverrideType.Fidget
                when !customer.isAngry && name is "WaitingForRequest" or "WaitingInLine" =>
                Once($"{name}Fidget"),
            CustomerAnimationOverrideType.RefuseSwap => Once("WaitingInLineRefuse"),
            CustomerAnimationOverrideType.FlingHappiness when !isInRoom => Once("BoostTrigger", "Cheer"),
            CustomerAnimationOverrideType.CinematicEvil => Once("CinematicEvil"),
            CustomerAnimationOverrideType.Cheer when canCheer => Once(stands ? "CheerStanding" : "Cheer"),
            CustomerAnimationOverrideType.CheerStanding when canCheer => Once("CheerStanding"),
            _ => null,
        };
    }

    /// <summary>
    /// The first source with an entry for the state wins: location, wait station, service point,
    /// then the general name. A station whose map lacks the state yields null and so passes the
    /// choice on.
    /// </summary>
    private string GetStateAnimation(GameEntity customer, CustomerState state)
    {
        return NameAt(CustomerUtils.GetLocation(customer, m_Context))
            ?? NameAt(GameNodeUtils.FindInParents(customer, m_Context, CustomerUtils.IsCustomerWaitStation))
            ?? NameAt(CustomerServicePointUtils.GetParentCustomerServicePoint(m_Context, customer))
            ?? m_StateNames[state];

        string? NameAt(GameEntity? station) => station is { hasStationCharacterAnimation: true }
            ? station.stationCharacterAnimation.m_AnimationMap.GetValueOrDefault(state)
            : null;
    }

    private void Play(GameEntity customer, CustomerAnimationCommand command)
    {
        var isFlipped =
            GameNodeUtils.FindInParents(customer, m_Context, e => e.isFlipSkeletonsHorizontally) is not null;
        GameNodeUtils.Find(customer, m_Context, CustomerUtils.HasSkeletalAnim, m_Members);
        // The index also counts members without a figure, so the others keep their place and with
        // it their numbered variant.
        foreach (var (i, member) in m_Members.Index())
        {
            var figure = member.skeleton.animation;
            if (figure == null)
                continue;
            Play(member, figure, command, i);
            var scale = figure.Transform.LocalScale;
            // Sets the sign instead of negating the scale, so repeated calls do not flip the
            // figure back and forth.
            figure.Transform.LocalScale = scale with { X = MathF.CopySign(scale.X, isFlipped ? -1 : 1) };
        }
        m_Members.Clear();
    }

    private void Play(GameEntity member, SkeletonAnimation figure, CustomerAnimationCommand command, int place)
    {
        var name = SkeletonUtils.AssertHasAnimationName(figure, command.animationName)
            ? command.animationName
            : command.alternateAnimationName ?? command.animationName;
        // Variants are numbered from 1: for "WaitingInLineFidget", the second member has place 1
        // and plays "WaitingInLineFidget2" if the figure has it.
        var hasOwnVariant = SkeletonUtils.AssertHasAnimationName(figure, $"{name}{place + 1}");
        if (hasOwnVariant)
            name = $"{name}{place + 1}";
        if (name is null)
            return;
        // Must follow the numbering, because most keys of the replacer contain the number, such as
        // "WaitingInLineFidget2".
        if (CookingUtils.IsInCookingLevel())
            name = CookingCustomerAnimationReplacer.ReplaceVariantAnimation(name, figure);
        // Read before Animate changes the figure, so that an animation already playing is not
        // offset again. In a party of three, the offsets are 0, 0.25 and 0.5.
        var isNew = figure.AnimationName != name;
        EntityAnimatorUtils.SetAnimationLoop(member, command.shouldLoop);
        EntityAnimatorUtils.Animate(member, name);
        // Offset looped animations so that members do not move in sync. One-time animations must be shown in full.
        if (isNew && !hasOwnVariant && command.shouldLoop && figure.AnimationName == name)
            SkeletonUtils.OffsetAnimations(figure, name, place / (m_Members.Count + 1f));
        if (!command.needsCountdown)
            return;
        // Clears the time left from an earlier animation before the new countdown is set.
        if (member.hasTimeRemaining)
            member.RemoveTimeRemaining();
        // Uses the final name, since a variant or replacement can differ in length.
        member.ReplaceCountdown(SkeletonUtils.GetAnimationDuration(figure, name));
    }
}
