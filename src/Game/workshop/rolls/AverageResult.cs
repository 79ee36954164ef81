namespace Marrowick.Game;

/// <summary>Sum, number of samples and average.</summary>
public record struct AverageResult(int sum, int count, float average)
{
    public int sum = sum;
    public int count = count;
    public float average = average;
}
