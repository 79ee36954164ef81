namespace Marrowick.Content;

/// <summary>Intro film for new players, and the scene that shows it.</summary>
internal sealed class FilmContent() : FeatureContent("film")
{
    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.BuiltIn.Add("film", art.Atlas);
        var film = new IntroFilm(build.BuiltIn, build.Art("landing"), art, build.Get<NellContent>().Greeting).Add();
        build.Sounds.Films.Add(("film", film, build.BuiltIn));
    }
}
