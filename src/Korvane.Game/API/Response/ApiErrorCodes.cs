/*
 * Names the error strings that the back end may answer with. ApiErrorKeys uses them as the keys of
 * its table, and UserRewardCreateResponse compares its Error with one of them. Both matches are
 * exact and case-sensitive, so the value matters and the constant's name does not. A new code also
 * needs an entry in ApiErrorKeys, or it resolves to the unknown text.
 */
namespace Korvane.Game.API.Response;

/// <summary>The refusals that the back end knows.</summary>
public static class ApiErrorCodes
{
    /// <summary>
    /// Reads in two ways: ApiErrorKeys.ResolvePlayerCreate turns it into NameTaken, the table into
    /// AccountExists.
    /// </summary>
    public const string AccountAlreadyExists = "account_already_exists";
    public const string AlreadyInUse = "already_in_use";
    public const string AmountIsGreaterThenBusinessBalance = "amount_is_greater_then_business_balance";
    /// <summary>
    /// The trailing underscore is part of the string that is compared.
    /// </summary>
    public const string AmountIsGreaterThenPlayer = "amount_is_greater_then_player_";
    public const string AmountIsGreaterThenPlayerBankBalance = "amount_is_greater_then_player_bank_balance";
    public const string BadCredentials = "bad_credentials";
    public const string BadState = "bad_state";
    public const string CharacterLimitReached = "character_limit_reached";
    /// <summary>
    /// Shares the Server text with ServerError.
    /// </summary>
    public const string CouldNotSaveException = "could_not_save_exception";
    public const string DiskFull = "disk_full";
    public const string DonatePackNotFound = "donate_pack_not_found";
    public const string GiftNotFound = "gift_not_found";
    public const string IncorrectValue = "incorrect_value";
    /// <summary>
    /// Leads to the hard currency text, while NotEnoughMoney leads to the money text.
    /// </summary>
    public const string InsufficientFunds = "insufficient_funds";
    public const string LotAlreadyBought = "lot_already_bought";
    /// <summary>
    /// Mapped to Unknown on purpose in the table, which makes it a known code, so ResolveResponse
    /// does not replace it with IncorrectValue.
    /// </summary>
    public const string NoStock = "no_stock";
    public const string NotEnoughMoney = "not_enough_money";
    /// <summary>
    /// Differs from the next code only in the final s; both lead to PackNotFound.
    /// </summary>
    public const string PackNotExist = "pack_not_exist";
    public const string PackNotExists = "pack_not_exists";
    public const string PhoneNumberAlreadyInUse = "phone_number_already_in_use";
    public const string PlayerCaseNotFound = "player_case_not_found";
    /// <summary>
    /// Written with a dot, so it is a different string from PlayerNotFound; both, and
    /// PlayerNotExists, lead to the same text.
    /// </summary>
    public const string PlayerDotNotFound = "player.not_found";
    public const string PlayerHasNoPhone = "player_has_no_phone";
    public const string PlayerNotExists = "player_not_exists";
    public const string PlayerNotFound = "player_not_found";
    public const string PlayersServersAreNotEqual = "players_servers_are_not_equal";
    public const string PowVerificationFailed = "pow_verification_failed";
    public const string RealEstateHasOwner = "real_estate_has_owner";
    public const string RewardAlreadyGranted = "reward_already_granted";
    public const string ServerError = "server_error";
    public const string ServerNotFound = "server_not_found";
    public const string UnknownLot = "unknown_lot";
    public const string UserNotFound = "user_not_found";
    public const string YouAreNotTheOwner = "you_are_not_the_owner";
    public const string EmailNotFound = "email_not_found";
    public const string TooManyAccounts = "too_many_accounts";
    public const string TooManyRequests = "too_many_requests";
    public const string InvalidSecretKey = "invalid_secret_key";
    /// <summary>
    /// The value says key where the name says code; only the value takes part in a match.
    /// </summary>
    public const string SecretCodeExpired = "secret_key_expired";
}
