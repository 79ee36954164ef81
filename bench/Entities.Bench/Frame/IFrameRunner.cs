namespace Marrowick.Entities.Bench;

/// <summary>One way to run the script's frames; the systems' sums prove that the work was done.</summary>
public interface IFrameRunner
{
    uint[] Sums { get; }

    void Run(int frame);
}
