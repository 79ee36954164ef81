/*
 * Closes the bundles that ContentTest opened, lets DLCController's queue open the shipped set
 * again, and checks that the quest list's requirement set names the bundle with the icon it needs.
 */
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class AssetSetTests : ContentTest
{
    [Fact]
    public void Everything_that_ships_opens_once_the_server_has_answered()
    {
        // Loops over a copy of the list, because closing a bundle may change the collection.
        foreach (var bundle in Host.Bundles.All.ToList())
            Host.Bundles.Close(bundle, withObjects: true);
        SessionManager.Instance.AssetBaseUrl = "http://marrowick";
        SessionManager.Instance.AssetLocationInfoReady = true;
        DLCController.Instance.Setup();
        Step(3);

        var shipped = AssetRequirementSet.GetInstance(AssetRequirementNames.kShipped)!.GetBundleNameList();
        var opened = new List<string>();
        foreach (var bundle in shipped)
            DLCController.Instance.BundleQueue.QueueForOpen(
                bundle, 0, (name, result, _) => opened.Add($"{name} {result}"));
        Step(shipped.Count);

        // The order of the callbacks does not matter, so both sides are sorted. A bundle that
        // fails, is left out or is reported twice breaks the equality.
        Assert.Equal(shipped.Select(bundle => $"{bundle} {OpenResult.Succeeded}").Order(), opened.Order());
        var fields = typeof(AssetRequirementNames).GetFields();
        // GetRawConstantValue throws for a field that is not a constant, so each public field of
        // that class has to be a const string.
        foreach (var name in fields.Select(field => (string)field.GetRawConstantValue()!))
            Assert.True(AssetRequirementSet.IsRequirementSetNameLoaded(name), $"{name} is not there.");
    }

    [Fact]
    public void The_picture_for_building_faster_comes_with_the_quest_list()
    {
        const string Bundle = "bundle_character_icons";
        Assert.NotNull(AssetInBundleUtils.GetSprite(Bundle, "icon_construction_speedup"));
        Assert.Contains(
            Bundle, AssetRequirementSet.GetInstance(AssetRequirementNames.kQuestsUI)!.GetBundleNameList());
    }
}
