using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.ModStationComponent;

namespace Marrowick.Content;

/// <summary>
/// Level of a station at which the player cooks. Unlike elsewhere the template also defines the functions, so that a
/// locked station, which is only a lid in the worktop, has none.
/// </summary>
/// <param name="level">Starts at 1.</param>
internal sealed class KitchenStation(SceneObject template, int level)
{
    /// <summary>Position of the food on the station.</summary>
    private readonly SceneObject m_Slot = AddSlot(template);

    private FlyToLinkComponent? m_Sends;

    public SceneObject Template => template;

    public int Level => level;

    /// <summary>A tap sends this ingredient to a station that receives under one of these ids.</summary>
    public KitchenStation Hands(int supplyId, string[] to, bool isTopping = false, bool byItself = false)
    {
        var ingredient = template.AddComponent<BaseIngredientStationComponentView>().m_Component;
        (ingredient.supplyId, ingredient.isMod, ingredient.autoSendsSupply) = (supplyId, isTopping, byItself);
        return SendsTo(to);
    }

    public KitchenStation SendsTo(params string[] ids)
    {
        m_Sends ??= template.AddComponent<FlyToLinkComponentView>().m_Component;
        (m_Sends.flyIds, m_Sends.transforms) = ([.. m_Sends.flyIds, .. ids], [m_Slot.Transform]);
        return this;
    }

    /// <param name="id">Id by which other stations send to it.</param>
    /// <param name="inputs">
    /// Accepted supplies, each after the supply that must be there already: 0 for any, −1 for none.
    /// </param>
    /// <param name="keeps">Whether received food is shown on the station.</param>
    public KitchenStation Receives(string id, (int Required, int Supply)[] inputs, bool keeps = true)
    {
        var link = template.AddComponent<FlyFromLinkComponentView>().m_Component;
        (link.flyIds, link.destroysIncomingFlyers, link.transform) = ([id], !keeps, m_Slot.Transform);
        template.AddComponent<SupplyInputStationComponentView>().m_Component.acceptedSupplyIds = Array.ConvertAll(
            inputs, input => new SupplyInputStationComponent.SupplyInput
            {
                requiredId = input.Required, supplyId = input.Supply,
            });
        // Only stations that can send are offered supplies.
        return SendsTo();
    }

    /// <summary>Accepts toppings only on this supply.</summary>
    public KitchenStation BuildsOn(int baseSupplyId)
    {
        var input = template.GetComponent<SupplyInputStationComponentView>()!.m_Component;
        (input.checkBaseSupply, input.baseSupplyId) = (true, baseSupplyId);
        return this;
    }

    /// <summary>A tap serves the food on the station.</summary>
    public KitchenStation Serves()
    {
        template.AddComponent<OrderCollectorFeederStationComponentView>();
        return SendsTo(KitchenBuilder.TrayId);
    }

    /// <summary>Holds only what the cook puts there, in unlimited amount.</summary>
    public KitchenStation Stocks()
    {
        template.AddComponent<SupplyStationComponentView>();
        template.GetComponent<StationStateComponentView>()!.m_Component.value = StationState.WaitingForRequest;
        return this;
    }

    /// <summary>While two such stations are occupied, stations that build on a supply accept nothing more.</summary>
    public KitchenStation HandsOver()
    {
        template.AddComponent<SupplyOutputStationComponentView>().m_Component.slotTransform = m_Slot.Transform;
        template.AddComponent<SupplyPickupStationComponentView>();
        return this;
    }

    /// <summary>Lets the player throw away unwanted food.</summary>
    public KitchenStation Discards()
    {
        template.AddComponent<DiscardStationComponentView>().m_Component.discardSfx =
            "event:/sfx/general_gameplay/discard";
        return this;
    }

    public KitchenStation NeverEmpty(int supplyId)
    {
        template.AddComponent<EmptyStationSupplySpawnerComponentView>().m_Component.supplyIdToSpawn = supplyId;
        return this;
    }

    /// <param name="steps">Pairs of supply ids: before and after the work.</param>
    public ModStationComponent Works(
        ModInvokeType start, ModInvokeType end, string sound, params (int From, int To)[] steps)
    {
        var work = template.AddComponent<ModStationComponentView>().m_Component;
        (work.startInvokeType, work.endInvokeType, work.modOneShotSfx) = (start, end, sound);
        (work.modActions, work.totalModCount) = (ActionsOf(steps), steps.Length);
        return work;
    }

    public static SupplyModAction[] ActionsOf(params (int From, int To)[] steps) =>
        Array.ConvertAll(steps, step => new SupplyModAction { supplyId = step.From, modId = step.To });

    /// <summary>Food that stays too long turns into this supply.</summary>
    public KitchenStation Burns(int burntSupplyId)
    {
        template.AddComponent<RuinStationComponentView>().m_Component.ruinedSupplyId = burntSupplyId;
        return this;
    }

    /// <param name="place">Centre of the food, in pixels from the front edge.</param>
    /// <param name="size">Scale; 0 hides it.</param>
    public KitchenStation Slot(Vector2 place, float size = 1)
    {
        PlaceSlot(m_Slot, place, size);
        m_Slot.AddComponent<GameEntityTagsComponentView>().m_Component.tags =
            [GameEntityTag.StationSupplyProcessingSlot];
        return this;
    }

    private static SceneObject AddSlot(SceneObject template)
    {
        var slot = SceneObject.Draft("Slot", template);
        PlaceSlot(slot, new Vector2(0, -50), size: 1);
        return slot;
    }

    private static void PlaceSlot(SceneObject slot, Vector2 place, float size)
    {
        var foot = place + new Vector2(0, SupplyTemplates.BareHeight * size);
        slot.Transform.LocalPosition = new Vector3(foot.X, -foot.Y, 0) / Artwork.PixelsPerUnit;
        slot.Transform.LocalScale = new Vector3(size, size, 1);
    }
}
