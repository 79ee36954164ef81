/*
 * Hands the shared windows out to bundles: messages, questions and error windows go into the
 * built-in one, so that the report about a missing bundle does not depend on a named bundle
 * itself.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Messages and questions that any scene can show.</summary>
internal sealed class MessagesContent() : FeatureContent("messages")
{
    public override void Add(ContentBuild build)
    {
        var popups = new PopupScenes(build.Kit);
        popups.AddTo(build.BuiltIn);
        popups.AddWaiting(build.Bundle("bundle_base"));
        popups.AddConnectionDialog(build.BuiltIn);
        popups.AddBundleError(build.BuiltIn);
        var toasters = new ToasterScenes(build.Kit);
        toasters.AddToaster(build.Bundle("bundle_common_ui"));
        toasters.AddOverlay(build.Bundle(GenericLoadingOverlay.kPrefabPath.bundle!));
    }
}
