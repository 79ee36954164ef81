using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Stations that hand out something to carry or to give away.</remarks>
internal partial class RestaurantBuilder
{
    private const int MostCups = 5;

    /// <summary>Size of the number of cups on a pot, which shrinks in the hand.</summary>
    private const float PillSize = 1.3f;

    /// <summary>Height of the stove above the counter, in pixels.</summary>
    private const float StoveHeight = 57;

    private static readonly string[] s_PotStates = [.. Enumerable.Range(0, MostCups + 1).Select(i => $"{i}")];

    /// <summary>
    /// Adds a stove that fills a pot. The heroine carries the pot and pours from it at the tables; it returns by itself
    /// when it is empty.
    /// </summary>
    /// <param name="looks">Stove for each level.</param>
    /// <param name="pot">Drawing of the pot, on which the number of remaining cups is shown.</param>
    public SceneObject Stove(
        string name, Vector2 at, Vector2 stand, string[] looks, string pot, float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static _ => { });
        foreach (var (i, look) in looks.Index())
        {
            var template = SceneObject.Draft($"{name}_{i + 1}");
            template.AddComponent<RefillableSupplyStationComponentView>();
            AddTimerPlace(template);
            var body = SceneObject.Draft("Body", template);
            new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, template.Name, halfWidth: 40, body);
            AddPicture(look, body, default);
            var slot = Child("Slot", template, Offset(0, 2 - StoveHeight));
            var container = slot.AddComponent<ContainerComponentView>();
            // A second click would put a full pot back. It returns by itself when it is empty or a hand is needed.
            (container.m_Component.typesAccepted, container.m_Component.acceptsDropoffs) = (["RefillableSupply"], false);
            container.m_Occupant = AddPot(slot, template, pot);
            m_ArtBundle.Add(template.Name, template);
        }
        return station;
    }

    /// <summary>
    /// Adds a stand where the heroine picks a treat for a free table, whose next party pays for it. Every fourth treat
    /// is worth much more.
    /// </summary>
    /// <param name="looks">Drawings for each level: ready, empty, and while the treat grows again.</param>
    /// <param name="treats">Drawings on the table for each level of the treat; the last is the rare one.</param>
    public SceneObject TreatStand(
        string name, Vector2 at, Vector2 stand, (string Ready, string Holding, string Growing)[] looks,
        string[] treats, float scale = UsualScale)
    {
        const string ready = StationClips.Idle, holding = "holding", growing = "growing";
        var station = AddStation(name, at, stand, scale, place =>
        {
            place.AddComponent<NumberDeckComponentView>().m_Component.fullDeck = [0, 0, 0, 1];
            place.AddComponent<CustomerPlacementBonusGeneratorComponentView>().m_Component = new()
            {
                avatarAnimationName = "Idle", avatarAnimationDuration = 1, itemUpgradeSkins = treats[..^1],
                itemRareSkin = treats[^1], rareBonusMultiplier = 3,
                itemPlacedSfx = $"{Sounds}posy_placed", itemPlacedRareSfx = $"{Sounds}posy_placed",
                itemCollectedSfx = $"{Sounds}posy_collected", itemCollectedRareSfx = $"{Sounds}posy_collected",
            };
            AddTimerPlace(place);
        });
        var map = m_ArtBundle.Add($"{name}_map", MakeMap(
            (StationState.WaitingForRequest, ready), (StationState.Requesting, ready),
            (StationState.Occupied, holding), (StationState.Holding, holding),
            (StationState.Processing, growing), (StationState.HoldReleased, growing)));
        foreach (var (i, look) in looks.Index())
        {
            var template = SceneObject.Draft($"{name}_{i + 1}");
            var player = AddClips(template, art => new FrameClips(art, 1)
                .Add(ready, 1, frame => frame.Show(look.Ready))
                .Add(holding, 1, frame => frame.Show(look.Holding))
                .Add(growing, 1, frame => frame.Show(look.Growing)), ready);
            var trigger = template.AddComponent<StationAnimationTrigger>();
            (trigger.m_StateMap, trigger.m_FlashController) = (map, player);
            m_ArtBundle.Add(template.Name, template);
        }
        AddTreat(treats);
        return station;
    }

    /// <summary>Adds a treat on a table, slightly beside its centre.</summary>
    private void AddTreat(string[] treats)
    {
        const string name = "v5_table_bonus";
        var bundle = m_Build.Bundle("bundle_venue_5_binding");
        m_Build.AssetSets.Add(m_Venue.SetName, bundle.Name);
        var shape = new SkeletonDraft().Bone("treat", "").Slot("treat", "treat");
        foreach (var treat in treats)
            shape.Picture("treat", "treat", m_Things.SpriteOf(treat), skin: treat);
        shape.Loop("Idle", 2400).Show("treat", (0, "treat")).Scale("treat", (0, 0.5f)).Turn("treat", (0, -3), (1200, 3));
        var root = SceneObject.Draft(name);
        var figure = SceneObject.Draft("Figure", root).AddComponent<SkeletonAnimation>();
        figure.SceneObject.Transform.LocalPosition = Offset(-42, -26);
        (figure.Data, figure.m_AnimationName, figure.loop) = (bundle.Add($"{name}_skeleton", shape.Finish()), "Idle", true);
        root.AddComponent<SkeletonComponentView>().m_Component.animation = figure;
        bundle.Add(name, root);
    }

    private SceneObject AddPot(SceneObject slot, SceneObject home, string drawing)
    {
        var pot = Child("Pot", slot);
        pot.AddComponent<SortingGroup>();
        pot.AddComponent<RefillableSupplyComponentView>();
        pot.AddComponent<QuantityComponentView>().m_Component.amount = 0;
        pot.AddComponent<LocationEntityComponentView>().m_LocationGameObject = home;
        pot.AddComponent<RefillableSupplyAudioComponentView>().m_Component = new()
        {
            refillLoop = $"{Sounds}cook_works", refillFinish = $"{Sounds}cook_done",
            deliverSupplyRefill = $"{Sounds}tea_poured",
        };
        AddPicture(drawing, pot, default);
        var pill = AddPicture("mark-pill", pot, Offset(27, 16), m_InGame);
        pill.Transform.LocalScale = new Vector3(PillSize, PillSize, 1);
        pill.GetComponent<SpriteRenderer>()!.SortingOrder = 1;
        pill.AddComponent<AnimatorComponentView>();
        var left = pill.AddComponent<QuantityAnimationView>();
        left.m_ParentQuantityObject = pot;
        left.m_IncreaseAnimationNames = left.m_DecreaseAnimationNames = s_PotStates;
        var numbers = Enumerable.Range(1, MostCups).Select(count => TapMarks.AddNumber(pill, count)).ToArray();
        var states = new AnimatorData();
        foreach (var (amount, state) in s_PotStates.Index())
        {
            var clip = new ClipDraft(pill).Scale(pill, (0, amount > 0 ? PillSize : 0));
            foreach (var (i, number) in numbers.Index())
                clip.Set(number, part => part.IsActive, (0, i + 1 == amount));
            states.AddState(state, clip.Finish());
        }
        pill.AddComponent<Animator>().Data = m_ArtBundle.Add($"{home.Name}_cups", states);
        return pot;
    }
}
