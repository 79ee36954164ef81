namespace Marrowick.Server;

/// <summary>News: asks for the price of a package. Listeners can replace it with a reduced one.</summary>
internal sealed class PriceQuestion(PackageRules package)
{
    public PackageRules Package { get; set; } = package;

    public static PackageRules Ask(Turn turn, PackageRules package)
    {
        var question = new PriceQuestion(package);
        turn.Tell(question);
        return question.Package;
    }
}
