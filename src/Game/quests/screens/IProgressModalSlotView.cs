using System.Numerics;

namespace Marrowick.Game;

/// <summary>A slot of the progress window.</summary>
public interface IProgressModalSlotView
{
    /// <summary>Its width and height.</summary>
    Vector2 SlotBounds { get; }

    void SetAlpha(float alpha);

    /// <returns>False for what it cannot show.</returns>
    bool SetContent(IProgressModalSlotContent? content);
}
