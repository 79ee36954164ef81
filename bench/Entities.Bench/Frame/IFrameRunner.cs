namespace Marrowick.Entities.Bench;

/// <summary>Implementation of the script's frames. The sums of the systems prove that the work was done.</summary>
public interface IFrameRunner
{
    uint[] Sums { get; }

    void Run(int frame);
}
