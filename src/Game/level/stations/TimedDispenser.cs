namespace Marrowick.Game;

/// <summary>Requirements for refilling a dispenser.</summary>
public sealed class TimedDispenser
{
    public bool TapHoldRequired { get; init; }

    public bool IngredientRequired { get; init; }

    public int MaxSupplies { get; init; }

    /// <summary>False for dispensers that do not exist in this level, which hold nothing.</summary>
    public bool IsInstantlyRefillable => MaxSupplies > 0 && !TapHoldRequired && !IngredientRequired;

    public override string ToString() =>
        $"{(TapHoldRequired ? "Hold " : "")}{(IngredientRequired ? "Ingr. " : "")}Max: {MaxSupplies}";
}
