/*
 * Adds the design's id to the parameters after the base class has added the place's id, so that
 * derived requests need not set either.
 */
namespace Marrowick.Game;

/// <summary>Request about one design of a place in town.</summary>
public abstract class AMapGroupAndItemRequest : AMapGroupRequest
{
    protected AMapGroupAndItemRequest(
        int groupId, int itemId, HttpMethod method, string path, bool canFailSilently, SuccessHandler? onSuccess,
        FailureHandler? onFailure, Type responseType)
        : base(groupId, method, path, canFailSilently, onSuccess, onFailure, responseType) =>
        RequestParams["mapItemId"] = itemId;
}
