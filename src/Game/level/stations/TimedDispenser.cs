namespace Marrowick.Game;

/// <summary>What it takes to fill a dispenser again.</summary>
public sealed class TimedDispenser
{
    public bool TapHoldRequired { get; init; }

    public bool IngredientRequired { get; init; }

    public int MaxSupplies { get; init; }

    public bool IsInstantlyRefillable => !TapHoldRequired && !IngredientRequired;

    public override string ToString() =>
        $"{(TapHoldRequired ? "Hold " : "")}{(IngredientRequired ? "Ingr. " : "")}Max: {MaxSupplies}";
}
