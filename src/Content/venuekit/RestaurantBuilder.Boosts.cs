using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Buttons of boosts that are used during a shift.</remarks>
internal partial class RestaurantBuilder
{
    /// <param name="places">
    /// Centre and template name of each button, starting with the boost that is unlocked first.
    /// </param>
    public void BoostButtons(params ReadOnlySpan<(string Template, Vector2 At)> places)
    {
        var panel = Root("Boosts");
        var wells = new SceneObject[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            wells[i] = Child($"Wells {i + 1}", panel);
            wells[i].IsActive = false;
            foreach (var (_, at) in places[..(i + 1)])
                AddWell(wells[i], at);
        }
        foreach (var (template, at) in places)
            LetFurnish(Child(template, panel, At(at)), template);
        panel.AddComponent<MicroboostPanelActivator>().m_MicroboostContainerSizes = wells;
    }

    private void AddWell(SceneObject panel, Vector2 at)
    {
        var well = Child("Well", panel, At(at)).AddComponent<SpriteRenderer>();
        (well.Sprite, well.SortingLayer) =
            (m_InGame.SpriteOf("boost-well"), SortingLayer.Named("World Particles"));
    }

    /// <param name="lead">Pixels by which the napkins are nearer than the table.</param>
    /// <param name="centre">Pixels from the place to the middle of the table top.</param>
    /// <param name="reach">Pixels from there to the napkins.</param>
    private protected void AddNapkinPlace(SceneObject table, float lead = PileLead, float centre = 0, float reach = 44)
    {
        var place = Child("Napkins", table, Offset(centre + reach, lead));
        m_NapkinPlaces.Add(new() { m_SpawnLocation = place.Transform, m_EffectedRootEntities = [table] });
        var opposite = Child("Espresso", table, Offset(centre - reach, lead));
        m_EspressoPlaces.Add(new() { m_SpawnLocation = opposite.Transform, m_EffectedRootEntities = [table] });
    }
}
