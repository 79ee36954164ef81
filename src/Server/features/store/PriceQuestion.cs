namespace Marrowick.Server;

/// <summary>News: somebody asks what a package costs a player. Whoever gives him a discount replaces it.</summary>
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
