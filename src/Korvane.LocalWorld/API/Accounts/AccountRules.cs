namespace Korvane.LocalWorld.API.Accounts;

/// <summary>How the back end treats newcomers and guessers.</summary>
public sealed record AccountRules
{
    public int ProofDifficultyBits { get; init; } = 12;
    public double ProofSeconds { get; init; } = 300;
    public int PasswordRounds { get; init; } = 600_000;

    /// <summary>So many wrong passwords in a row close the door for a while.</summary>
    public int PasswordTries { get; init; } = 5;
    public double PauseSeconds { get; init; } = 60;

    /// <summary>From one address: friends at home share one.</summary>
    public int NewAccountsAnHour { get; init; } = 20;

    public int CodeTries { get; init; } = 3;
    public int CodeLength { get; init; } = 5;
    public double CodeSeconds { get; init; } = 600;

    /// <summary>As long as the game makes the player wait before it asks for another.</summary>
    public double CodePauseSeconds { get; init; } = 55;
    public double LongestCodePauseSeconds { get; init; } = 3600;

    public long StartingHardCurrency { get; init; } = 1_000;
    public int FreeCharacters { get; init; } = 3;
    public long PaidCharacterPrice { get; init; } = 200;
    public ulong StartingCash { get; init; } = 500;
    public ulong StartingBank { get; init; } = 1_500;
    public ulong StartingPhone { get; init; } = 50;

    /// <summary>In the bag of everybody who arrives: water, a bread roll and a bandage.</summary>
    public IReadOnlyList<uint> StartingThings { get; init; } = [15, 1, 51];
}
