using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the cook on a screen in his gala clothes while he wears them. They are a figure of their own.</summary>
public sealed class GalaOutfit : Component
{
    private const int Cook = 10;

    [Authored] internal SkeletonData m_Gala = null!;

    protected override void Created()
    {
        var figure = SceneObject.GetComponent<SkeletonGraphic>();
        if (figure == null || CharacterDataUtils.GetCurrentLook(Cook) != "gala")
            return;
        figure.Data = m_Gala;
        figure.Initialise(overwrite: true);
    }
}
