using System.Numerics;

namespace Marrowick.Game;

/// <summary>Slot in the quest window.</summary>
public interface IProgressModalSlotView
{
    /// <summary>Width and height.</summary>
    Vector2 SlotBounds { get; }

    void SetAlpha(float alpha);

    /// <returns>False for content of another type.</returns>
    bool SetContent(IProgressModalSlotContent? content);
}
