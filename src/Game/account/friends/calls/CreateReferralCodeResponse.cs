namespace Marrowick.Game;

/// <summary>Says only whether there is a code.</summary>
public sealed class CreateReferralCodeResponse : BaseSuccessResponse;
