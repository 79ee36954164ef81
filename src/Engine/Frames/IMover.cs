namespace Marrowick.Engine;

/// <summary>A component that moves things by itself once a frame, after the hooks that steer it.</summary>
internal interface IMover
{
    bool IsOn { get; }

    void Advance();
}
