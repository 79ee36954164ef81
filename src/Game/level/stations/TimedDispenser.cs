namespace Marrowick.Game;

/// <summary>Requirements for refilling a dispenser.</summary>
public sealed class TimedDispenser
{
    public bool TapHoldRequired { get; init; }

    public bool IngredientRequired { get; init; }

    public int MaxSupplies { get; init; }

    public bool IsInstantlyRefillable => !TapHoldRequired && !IngredientRequired;

    public override string ToString() =>
        $"{(TapHoldRequired ? "Hold " : "")}{(IngredientRequired ? "Ingr. " : "")}Max: {MaxSupplies}";
}
