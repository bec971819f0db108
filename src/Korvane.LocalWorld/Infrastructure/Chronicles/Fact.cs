using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Chronicles;

public enum Verb
{
    Bought, Sold, Earned, Paid, Given, Traded, Seized, Won, TalkedTo, Ate, Wore, Drove, Refuelled, Landed,
    Harvested, Carried, Healed, Arrested, Dropped, PickedUp, Stored, Shot, Passed, PaidIn, Finished,
    Befriended, Called, Answered, Published,
}

/// <summary>One sentence: Ada bought 2 of item 4 for $120 at cafe_1.</summary>
/// <param name="Of">"item 4", "vehicle 3", "person 1".</param>
public sealed record Fact(Holder Who, Verb Verb, string Of = "", long Count = 1, long Money = 0, string At = "", Holder With = default);
