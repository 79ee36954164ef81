namespace Marrowick.Engine;

/// <summary>A component that is updated once a frame, after the hooks that control it.</summary>
internal interface IMover
{
    bool IsOn { get; }

    void Advance();
}
