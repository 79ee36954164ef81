/*
 * Turns a tap on an object in town into OnCollected, which MapSpawnObjectLocation answers by
 * hiding the object and requesting its collection.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object in town that is collected by a tap.</summary>
public sealed class MapSpawnObjectDoober : MapTap
{
    [Authored] internal string collectSfx = "";

    public event Action? OnCollected;

    public override MapInputFilterContext InputFilterContext =>
        MapInputFilterContext.Default | MapInputFilterContext.LTEvent;

    public override MapInputFilterType InputFilterType => MapInputFilterType.WorldUIButton;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        // Other events return false, without raising OnCollected or playing a sound.
        if (tapEvent != Event.Tap)
            return false;
        InvokeUtils.ProtectedInvoke(OnCollected);
        if (collectSfx.Length > 0)
            AudioManager.Instance.PlaySound(collectSfx);
        return true;
    }
}
