/*
 * Puts the shop clips, their scores, the clip screen and the noticeboard into the build.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Advertising clips for shops of the town, and the noticeboard with their posters.</summary>
internal sealed class ClipsContent() : FeatureContent("clips")
{
    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(ClipScreen.s_Path.bundle!), build.Art(Name));
        bundle.Add("clips_atlas", art.Atlas);
        var films = ShopClip.All.Select(shop => shop.MakeFilm(bundle, build.Kit, art, build.Get<PiaContent>().Skeleton)).ToArray();
        // films was made from ShopClip.All in the same order, so index i joins each score to the
        // film of its own shop.
        foreach (var (i, shop) in ShopClip.All.Index())
            build.Sounds.Films.Add((shop.Score, films[i], bundle));
        bundle.Add(ClipScreen.s_Path.name!, ClipScreenTemplate.Make(build.Kit, art, films));
        new NoticeboardScene(build, bundle, art).Add();
    }
}
