/*
 * Creates one spawner each for napkins and espressos, and a glitter that plays at tables while no
 * boost is needed to start it. AddBoostEffects hands the collected places to the spawners and has
 * MakeGlitter draft the effect, whose clip comes from AddGlints.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Effects of boosts that are used during a shift.</remarks>
internal abstract partial class VenueBuilder
{
    /// <summary>
    /// Have to be filled before AddBoostEffects runs: it copies them into the spawners, so places
    /// added later are left out.
    /// </summary>
    private protected readonly List<BoostGroupSpawner.SpawnGroup> m_NapkinPlaces = [], m_EspressoPlaces = [];

    private void AddBoostEffects()
    {
        var spawner = Root("Napkins").AddComponent<BoostGroupSpawner>();
        (spawner.m_ActivatedEffect, spawner.m_SpawnGroups) = (BoostEffect.Type.AlwaysColorMatch, [.. m_NapkinPlaces]);
        var cups = Root("Espressos").AddComponent<BoostGroupSpawner>();
        (cups.m_ActivatedEffect, cups.m_SpawnGroups) =
            (BoostEffect.Type.FixedPartyProcessingInMilliseconds, [.. m_EspressoPlaces]);

        // Free tables glitter now and then as a reminder.
        const string glitter = "glitter";
        // The same name goes to the listener and, through MakeGlitter, to the animator state; if
        // they differed, the listener would ask for a state that the effect does not have.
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
    private protected AnimationClip AddGlints(SceneObject effect, params ReadOnlySpan<(float X, float Y)> places)
    {
        var clip = new ClipDraft(effect);
        for (var i = 0; i < places.Length; i++)
        {
            var glint = Child($"Glint {i + 1}", effect, Offset(places[i].X, places[i].Y));
            glint.Transform.LocalScale = new Vector3(0, 0, 1);
            var picture = glint.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.SortingLayer) =
                (m_InGame.SpriteOf("loot-glint"), SortingLayer.Named("World Particles"));
            // Each glint starts 160 ms after the one before and lasts 520, so neighbours overlap:
            // three run at 0 to 520, 160 to 680 and 320 to 840. The key at time 0 keeps a later
            // glint at scale 0 until its turn.
            var start = 160 * i;
            clip.Scale(glint, (0, 0), (start, 0), (start + 180, 1.7f), (start + 520, 0))
                .Turn(glint, (start, 0), (start + 520, 90));
        }
        return clip.Finish();
    }
}
