/*
 * Turns an error answer into the localisation key of the text to show. Resolve looks a code up in
 * a fixed table, and its two-argument form returns the caller's fallback when there is no code at
 * all. ResolveResponse adds the validation messages to that decision, and ResolvePlayerCreate
 * handles one code itself before passing the rest on. The table is built once and never changed,
 * and the methods keep no other state.
 */
using System.Collections.Frozen;

namespace Korvane.Game.API.Response;

/// <summary>What a refusal of the back end reads like: localisation keys by error code.</summary>
public static class ApiErrorKeys
{
    /// <summary>
    /// The result for a code that the table lacks, and also for the codes mapped to it explicitly.
    /// </summary>
    public const string Unknown = "_apiErrorUnknown";
    public const string AccountExists = "_apiErrorAccountExists";
    public const string AlreadyInUse = "_apiErrorAlreadyInUse";
    public const string NotEnoughBusinessBalance = "_apiErrorNotEnoughBusinessBalance";
    /// <summary>
    /// Two codes lead here: AmountIsGreaterThenPlayer and NotEnoughMoney.
    /// </summary>
    public const string NotEnoughMoney = "_notificationsNotEnoughMoney";
    public const string NotEnoughBank = "_apiErrorNotEnoughBank";
    public const string BadCredentials = "_apiErrorBadCredentials";
    public const string BadState = "_apiErrorBadState";
    public const string CharacterLimit = "_apiErrorCharacterLimit";
    public const string Server = "_apiErrorServer";
    public const string DiskFull = "_apiErrorDiskFull";
    public const string PackNotFound = "_apiErrorPackNotFound";
    public const string GiftNotFound = "_notificationGiftNotFound";
    public const string IncorrectValue = "_apiErrorIncorrectValue";
    public const string NotEnoughHardCurrency = "_donationNotEnoughHardCurrency";
    public const string LotAlreadyBought = "_apiErrorLotAlreadyBought";
    public const string PhoneInUse = "_apiErrorPhoneInUse";
    public const string CaseNotFound = "_apiErrorCaseNotFound";
    public const string PlayerNotFound = "_apiErrorPlayerNotFound";
    public const string NoPhone = "_apiErrorNoPhone";
    public const string WrongServer = "_apiErrorWrongServer";
    public const string PowFailed = "_apiErrorPowFailed";
    public const string RealEstateHasOwner = "_apiErrorRealEstateHasOwner";
    public const string RewardGranted = "_apiErrorRewardGranted";
    public const string ServerNotFound = "_apiErrorServerNotFound";
    public const string UserNotFound = "_apiErrorUserNotFound";
    public const string NotTheOwner = "_notificationsRealEstateNotOwner";
    public const string EmailNotFound = "_hintEmailNotFound";
    public const string TooManyAccounts = "_apiErrorTooManyAccounts";
    public const string TooManyRequests = "_hintTooManyRequests";
    public const string InvalidSecretKey = "_hintInvalidSecretKey";
    public const string SecretCodeExpiredKey = "_hintCodeExpired";
    /// <summary>
    /// Not in the table; only ResolvePlayerCreate returns it.
    /// </summary>
    public const string NameTaken = "_donationNameTaken";
    /// <summary>
    /// No code maps to it, so it comes out of these methods only if a caller passes it as the
    /// fallback.
    /// </summary>
    public const string ConnectionLost = "_disconnectConnectionLost";

    /// <summary>
    /// The indexer form lets a repeated code overwrite the earlier entry without an error, so look
    /// for an existing entry before adding one. Lookups use the default string comparison, which is
    /// case-sensitive.
    /// </summary>
    private static readonly FrozenDictionary<string, string> KeysByCode = new Dictionary<string, string>
    {
        [ApiErrorCodes.AccountAlreadyExists] = AccountExists,
        [ApiErrorCodes.AlreadyInUse] = AlreadyInUse,
        [ApiErrorCodes.AmountIsGreaterThenBusinessBalance] = NotEnoughBusinessBalance,
        [ApiErrorCodes.AmountIsGreaterThenPlayer] = NotEnoughMoney,
        [ApiErrorCodes.AmountIsGreaterThenPlayerBankBalance] = NotEnoughBank,
        [ApiErrorCodes.BadCredentials] = BadCredentials,
        [ApiErrorCodes.BadState] = BadState,
        [ApiErrorCodes.CharacterLimitReached] = CharacterLimit,
        [ApiErrorCodes.CouldNotSaveException] = Server,
        [ApiErrorCodes.DiskFull] = DiskFull,
        [ApiErrorCodes.DonatePackNotFound] = PackNotFound,
        [ApiErrorCodes.GiftNotFound] = GiftNotFound,
        [ApiErrorCodes.IncorrectValue] = IncorrectValue,
        [ApiErrorCodes.InsufficientFunds] = NotEnoughHardCurrency,
        [ApiErrorCodes.LotAlreadyBought] = LotAlreadyBought,
        [ApiErrorCodes.NoStock] = Unknown,
        [ApiErrorCodes.NotEnoughMoney] = NotEnoughMoney,
        [ApiErrorCodes.PackNotExist] = PackNotFound,
        [ApiErrorCodes.PackNotExists] = PackNotFound,
        [ApiErrorCodes.PhoneNumberAlreadyInUse] = PhoneInUse,
        [ApiErrorCodes.PlayerCaseNotFound] = CaseNotFound,
        [ApiErrorCodes.PlayerDotNotFound] = PlayerNotFound,
        [ApiErrorCodes.PlayerHasNoPhone] = NoPhone,
        [ApiErrorCodes.PlayerNotExists] = PlayerNotFound,
        [ApiErrorCodes.PlayerNotFound] = PlayerNotFound,
        [ApiErrorCodes.PlayersServersAreNotEqual] = WrongServer,
        [ApiErrorCodes.PowVerificationFailed] = PowFailed,
        [ApiErrorCodes.RealEstateHasOwner] = RealEstateHasOwner,
        [ApiErrorCodes.RewardAlreadyGranted] = RewardGranted,
        [ApiErrorCodes.ServerError] = Server,
        [ApiErrorCodes.ServerNotFound] = ServerNotFound,
        [ApiErrorCodes.UnknownLot] = Unknown,
        [ApiErrorCodes.UserNotFound] = UserNotFound,
        [ApiErrorCodes.YouAreNotTheOwner] = NotTheOwner,
        [ApiErrorCodes.EmailNotFound] = EmailNotFound,
        [ApiErrorCodes.TooManyAccounts] = TooManyAccounts,
        [ApiErrorCodes.TooManyRequests] = TooManyRequests,
        [ApiErrorCodes.InvalidSecretKey] = InvalidSecretKey,
        [ApiErrorCodes.SecretCodeExpired] = SecretCodeExpiredKey,
    }.ToFrozenDictionary();

    /// <summary>
    /// Null, an empty string and the word false in any casing count as no error. So "False" gives
    /// false here, while "server_error" gives true, and so does a code that the table does not
    /// know.
    /// </summary>
    public static bool HasCode(string? code) =>
        !string.IsNullOrEmpty(code) && !code.Equals(bool.FalseString, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Null becomes an empty string first, because a dictionary lookup throws on a null key.
    /// Without a fallback, no code and an unknown code both give Unknown.
    /// </summary>
    public static string Resolve(string? code) => KeysByCode.GetValueOrDefault(code ?? "", Unknown);

    /// <summary>
    /// The fallback covers only a missing code. Null or "false" returns the fallback, "disk_full"
    /// returns DiskFull, and an unlisted code such as "abc" returns Unknown, not the fallback.
    /// </summary>
    public static string Resolve(string? code, string fallback) => HasCode(code) ? Resolve(code) : fallback;

    /// <summary>
    /// Case matters in the comparison. A value that HasCode rejects never matches, even if expected
    /// is that same value.
    /// </summary>
    public static bool Is(string? code, string expected) => HasCode(code) && code == expected;

    /// <summary>
    /// A null response gives the fallback, since it has neither a code nor messages.
    /// </summary>
    public static string ResolveResponse(ValidationError? response, string fallback)
    {
        var key = Resolve(response?.Error, fallback);
        // Asked separately, because the key alone cannot tell an unlisted code from a listed one
        // that maps to Unknown.
        var isKnown = KeysByCode.ContainsKey(response?.Error ?? "");
        // Validation messages win only over a code that the table lacks. With one message, a null
        // Error or "abc" gives IncorrectValue, while "no_stock" keeps Unknown. With no messages,
        // "abc" gives Unknown and a null Error gives the fallback.
        return !isKnown && response?.ErrorMessages is { Count: > 0 } ? IncorrectValue : key;
    }

    /// <summary>The same code that means a taken login elsewhere means a taken character name here.</summary>
    public static string ResolvePlayerCreate(ValidationError? response, string fallback) =>
        response?.Error == ApiErrorCodes.AccountAlreadyExists ? NameTaken : ResolveResponse(response, fallback);
}
