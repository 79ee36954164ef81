using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Buttons and effects of boosts that are used during a shift.</summary>
internal sealed partial class VenueBuilder
{
    private readonly List<BoostGroupSpawner.SpawnGroup> m_NapkinPlaces = [];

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

    private void AddNapkinPlace(SceneObject table)
    {
        var place = Child("Napkins", table, Offset(44, PileLead));
        m_NapkinPlaces.Add(new() { m_SpawnLocation = place.Transform, m_EffectedRootEntities = [table] });
    }

    private void AddBoostEffects()
    {
        var spawner = Root("Napkins").AddComponent<BoostGroupSpawner>();
        (spawner.m_ActivatedEffect, spawner.m_SpawnGroups) = (BoostEffect.Type.AlwaysColorMatch, [.. m_NapkinPlaces]);

        // Free tables glitter now and then as a reminder.
        const string glitter = "glitter";
        var ambience = spawner.SceneObject.AddComponent<AmbientStationListener>();
        (ambience.m_DelaySeconds, ambience.m_AnimationName) = ([1.2f, 1.8f, 2.6f], glitter);
        (ambience.m_EffectLink.effectType, ambience.m_EffectLink.prefab) =
            (BoostEffect.Type.AlwaysColorMatch, m_SceneBundle.Add("napkin_glitter", MakeGlitter(glitter)));
    }

    private SceneObject MakeGlitter(string state)
    {
        var effect = SceneObject.Draft("napkin_glitter");
        effect.AddComponent<Animator>().Data = m_SceneBundle.Add(
            "napkin_glitter_clips", new AnimatorData().AddState(state, AddGlints(effect, (-46, 92), (8, 118), (52, 84))));
        return effect;
    }

    /// <summary>Adds glints that flash one after the other.</summary>
    private AnimationClip AddGlints(SceneObject effect, params ReadOnlySpan<(float X, float Y)> places)
    {
        var clip = new ClipDraft(effect);
        for (var i = 0; i < places.Length; i++)
        {
            var glint = Child($"Glint {i + 1}", effect, Offset(places[i].X, places[i].Y));
            glint.Transform.LocalScale = new Vector3(0, 0, 1);
            var picture = glint.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.SortingLayer) =
                (m_InGame.SpriteOf("loot-glint"), SortingLayer.Named("World Particles"));
            var start = 160 * i;
            clip.Scale(glint, (0, 0), (start, 0), (start + 180, 1.7f), (start + 520, 0))
                .Turn(glint, (start, 0), (start + 520, 90));
        }
        return clip.Finish();
    }
}
