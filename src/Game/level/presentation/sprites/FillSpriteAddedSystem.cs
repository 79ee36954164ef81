/*
 * Replaces the material of a newly added fill sprite with a new one using the fill shader. Each
 * renderer gets its own instance, so one meter can change its fill without changing others. The
 * sprite's area and selected values of the old material are written to the new one before it is
 * assigned.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Gives a sprite its own material that can show part of it, as for a meter.</summary>
public sealed class FillSpriteAddedSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private static readonly Shader s_Fill = Shader.Parse("Sprites/Fill");
    private static readonly ShaderValue s_RectInAtlas = "_RectInAtlas";
    private static readonly ShaderValue[] s_Kept =
        ["_HorizontalFillPercent", "_VerticalFillPercent", "_Color", "_TintColor"];

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.FillSprite.Added());

    protected override bool Filter(GameEntity entity) => entity.hasFillSprite && entity.fillSprite.sprite != null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            GiveMaterial(entity.fillSprite.sprite!);
    }

    private static void GiveMaterial(SpriteRenderer renderer)
    {
        var (old, fill) = (renderer.Material, new Material(s_Fill.Name, s_Fill));
        // Without a sprite the rectangle is all zeros.
        var area = renderer.Sprite == null ? default : renderer.Sprite.Area;
        fill.Set(s_RectInAtlas, new Vector4(area.X, area.Y, area.Width, area.Height));
        foreach (var name in s_Kept)
        {
            // A property that the old material lacks is not set, so the new material keeps its own
            // initial value.
            if (old != null && old.Has(name))
                fill.Set(name, old.Get(name));
        }
        renderer.Material = fill;
    }
}
