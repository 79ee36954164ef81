/*
 * Tests one server address by sending requests in a fixed order: init, login, static
 * configuration, level init, level start, level finish, current quests and venue store. Each
 * completion handler passes its response to Check, asserts on the typed answer and, as its last
 * step, sends the next request; the final handler calls TestNextEndpoint instead. The order
 * matters, because later requests use values from earlier answers, such as the configuration
 * address and the level instance id. The handlers also fill shared controllers, which some of the
 * assertions then query.
 */
namespace Marrowick.Game;

/// <remarks>Sequence of requests. Each response is checked and starts the next request.</remarks>
public sealed partial class TestEnvironmentController
{
    /// <summary>Dish that is always unlocked.</summary>
    private const int SupplyId = 101;

    private const int BoostId = 2;
    private const int PackageId = 23;
    private const string Successful = "Response should be successful";

    /// <summary>
    /// Shared by the level init, level start and venue store requests and by the venue check after
    /// login, so that they all refer to the same place.
    /// </summary>
    private static readonly LevelPath s_Level = new(1, 1, 1);

    /// <summary>
    /// Returns without waiting for the answer. The chain goes on in OnInitCallComplete, or in
    /// OnCallFailed if the call fails.
    /// </summary>
    private void StartTest() => m_MarrowickApiClient!.Execute(new InitRequest(
        LocalDevSettingsController.GetCurrentAppVersion(), LocalSaveManager.Instance.SelectedLanguage,
        InitHttpController.ClientKind, PlatformUtils.GetPlatformIdForServer(), OnInitCallComplete, OnCallFailed,
        isSync: false));

    private void OnInitCallComplete(HttpRequest request, HttpResponse response)
    {
        // Assigned on every init answer, so the address from a previously tested server cannot
        // carry over. Missing data becomes an empty string here and is reported by the assertion
        // on the length below, instead of throwing outside Check.
        m_ConfigUrl = (response as InitResponse)?.InitInfo?.staticDataUrl ?? "";
        // Check casts the response to the type named here and runs the lambda inside Guard, so a
        // response of another type fails there and not in the code that called the handler. If the
        // component is gone, the lambda does not run and no further request is sent.
        Check<InitResponse>(request, response, answer =>
        {
            ResponseAssert(answer.WasSuccessful, Successful, request, response);
            ResponseAssert(
                m_ConfigUrl.Length > 0, "InitResponse.staticDataUrl must be non-empty", request, response);
            m_MarrowickApiClient!.Execute(new LoginRequest("", OnLoginCallComplete, OnCallFailed));
        });
    }

    private void OnLoginCallComplete(HttpRequest request, HttpResponse response) =>
        Check<LoginResponse>(request, response, answer =>
        {
            var player = PlayerDataController.Instance;
            // Has to come before the assertions on the supply, energy, stars and venue, because
            // these ask the controller and not the answer.
            player.Init(answer.Player);
            ResponseAssert(answer.WasSuccessful, Successful, request, response);
            ResponseAssert(answer.Player.Id.Length > 0, "LoginResponse.Player.Id must be non-empty", request, response);
            // This check and those that follow describe a player without progress. An account that
            // has already earned a star, for example, fails the check for zero stars.
            ResponseAssert(
                player.GetSupplyLevel(SupplyId) == 1, "New player should have level 1 for supply 1", request, response);
            // A missing balance does not match the pattern, so it fails in the same way as an
            // energy of 0.
            ResponseAssert(
                player.GetEnergyBalance(EnergyType.Standard, false) is { energy: > 0 },
                "New player should have non-zero energy", request, response);
            ResponseAssert(
                player.GetTotalStarsEarned() == 0, "New player should have zero stars earned", request, response);
            ResponseAssert(
                player.GetVenueProgress(s_Level.venueId) is not null,
                "New player should have a default VenueProgress object for venue 1", request, response);
            // The address comes from the init answer, which is why the configuration cannot be
            // requested before that step.
            m_MarrowickApiClient!.Execute(new StaticConfigRequest(
                m_ConfigUrl, "1", LocalDevSettingsController.GetCurrentAppVersion(),
                PlatformUtils.GetPlatformIdForServer(), OnConfigCallComplete, OnCallFailed));
        });

    private void OnConfigCallComplete(HttpRequest request, HttpResponse response) =>
        Check<StaticConfigResponse>(request, response, answer =>
        {
            var controller = StaticConfigController.Instance;
            // Fills the controller first, since its configuration and the lookups by id below are
            // read from it.
            controller.Init(answer);
            var config = controller.Config!;
            ResponseAssert(config.venues.Count > 0, "Should be at least one venue", request, response);
            // Fails for a missing currency, a null name and an empty name alike.
            ResponseAssert(
                controller.GetCurrencyById(1) is { name.Length: > 0 }, "Currency #1 should have a name", request,
                response);
            ResponseAssert(config.supplies.Count > 0, "Should be at least one supply", request, response);
            ResponseAssert(config.stations.Count > 0, "Should be at least one station", request, response);
            ResponseAssert(controller.GetBoostById(1) is not null, "Boost #1 expected.", request, response);
            ResponseAssert(controller.GetCostById(1) is not null, "Cost #1 expected.", request, response);
            ResponseAssert(config.avatarItems.Count > 0, "Should be at least one avatar item", request, response);
            m_MarrowickApiClient!.Execute(new LevelInitRequest(
                s_Level, Level.LevelType.story, null, OnLevelInitComplete, OnCallFailed));
        });

    private void OnLevelInitComplete(HttpRequest request, HttpResponse response) =>
        Check<LevelInitResponse>(request, response, answer =>
        {
            ResponseAssert(answer.WasSuccessful, Successful, request, response);
            // Sets the shared selection to the same level that the start request below names, so
            // that the two agree.
            LevelSelectionController.Instance.SelectLevelPath(s_Level);
            m_MarrowickApiClient!.Execute(new LevelStartRequest(
                s_Level, [BoostId], null, false, OnLevelStartComplete, OnCallFailed));
        });

    private void OnLevelStartComplete(HttpRequest request, HttpResponse response) =>
        Check<LevelStartResponse>(request, response, answer =>
        {
            LevelConfigController.Instance.CurrentStartResponse = answer;
            ResponseAssert(answer.WasSuccessful, Successful, request, response);
            ResponseAssert(answer.ActiveBoosts is not null, "ActiveBoosts should be non-null", request, response);
            ResponseAssert(answer.EnergyBalance is not null, "EnergyBalance should be non-null", request, response);
            // Also fails for a missing balance, but the assertion above has its own message for
            // that case, so the two causes can be told apart.
            ResponseAssert(
                answer.EnergyBalance is { energy: > 0 }, "EnergyBalance should be positive", request, response);
            // The instance id from the start answer ties the finish request to the run that was
            // just started, so this request cannot be built without that answer.
            var stats = new LevelFinishStats { InstanceId = answer.LevelInstanceId, Finished = true };
            // Adds a package to the statistics, so that the finish request carries a purchase
            // entry as well as the result.
            stats.AddPurchasePackageEntry(PackageId);
            m_MarrowickApiClient!.Execute(new LevelFinishRequest(
                stats, LevelFinishRequest.NoGems, OnLevelFinishComplete, OnCallFailed));
        });

    private void OnLevelFinishComplete(HttpRequest request, HttpResponse response) =>
        Check<LevelFinishResponse>(request, response, answer =>
        {
            ResponseAssert(answer.WasSuccessful, Successful, request, response);
            m_MarrowickApiClient!.Execute(new QuestsCurrentRequest(false, OnQuestCurrentComplete, OnCallFailed));
        });

    private void OnQuestCurrentComplete(HttpRequest request, HttpResponse response) =>
        Check<QuestsCurrentResponse>(request, response, answer =>
        {
            ResponseAssert(answer.WasSuccessful, "Response successful", request, response);
            ResponseAssert(
                answer.CurrentQuestStatuses is not null, "More than one player Quest Status", request, response);
            // Rebuilds the level from the parts of the shared path, because this request takes a
            // LevelInfo and not a LevelPath.
            m_MarrowickApiClient!.Execute(new VenueStoreRequest(
                new LevelInfo(s_Level.venueId, s_Level.chapterId, s_Level.levelId), 1, false, OnVenueStoreComplete, OnCallFailed));
        });

    private void OnVenueStoreComplete(HttpRequest request, HttpResponse response) =>
        Check<VenueStoreResponse>(request, response, answer =>
        {
            ResponseAssert(answer.WasSuccessful, "Response successful", request, response);
            ResponseAssert(answer.UpgradeMilestones is not null, "More than one upgrade milestone", request, response);
            // Ends the chain for this address. It is reached only after every earlier handler has
            // sent its request.
            TestNextEndpoint();
        });

    /// <summary>Any exception ends the test of the current address.</summary>
    private void Check<T>(HttpRequest request, HttpResponse response, Action<T> step) where T : HttpResponse
    {
        // Closing the scene stops the test.
        if (this != null)
            Guard(() => step((T)response));
    }
}
