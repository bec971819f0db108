using Korvane.Content.NPC;
using Korvane.Game.Meta.NPC;
using Korvane.Game.Meta.NPC.Action;
using Korvane.Game.Meta.WrittenExam;

namespace Korvane.Content.Quests;

/// <summary>What people say at the steps of the first day. The world says when.</summary>
public static class QuestTalks
{
    private const uint Vera = 1, Toby = 2, Mabel = 5;
    private const string Listen = "listen", Sit = "sit";

    /// <summary>Stands nowhere, and writes.</summary>
    public const uint Uncle = 21;

    /// <summary>How a talk at the end of a step is called.</summary>
    public static string At(string step) => $"first_day {step}";

    public static IEnumerable<HostTalk> All =>
    [
        new(Vera, At("vera"), new("_questVera",
            WetClothes with
            {
                ChildDialog = new("_questVeraBox", Promise, MissingUncle with { ChildDialog = new("_questVeraFirst", Promise) { IsBackHided = true } }) { IsBackHided = true },
            },
            MissingUncle with { ChildDialog = new("_questVeraFirst", WetClothes) }))
        {
            Actions = new Dictionary<string, BaseNpcActionAsset> { [Listen] = new ListenActionAsset() },
        },
        new(Vera, At("box"), Go("_questVeraBoxThere", "_questVeraThanks")),
        new(Vera, At("outfit"), new("_questOutfit",
            Next("_questOutfitUncle", "_questOutfitSea",
                Next("_questOutfitAlone", "_questOutfitLeft",
                    new Answer("_questOutfitHungry") { IsHead = true, ChildDialog = SendOff("_questOutfitPies") })))),
        new(Uncle, At("kettle"), Go("_questLetter", "_questLetterFold")),
        new(Mabel, At("exam"), new("_questExam", new Answer("_examAskDrive") { AnswerId = $"{ELicenseExamType.Drive}", IsHead = true, ButtonSize = 0.6f })),
        new(Mabel, At("theory"), new("_questTheory",
            new Answer("_questTheoryThanks") { IsHead = true, ChildDialog = SendOff("_questTheoryFuel") }))
        {
            Actions = new Dictionary<string, BaseNpcActionAsset> { [Listen] = new ListenActionAsset() },
        },
        new(Toby, At("shift"), new("_questShift",
            new Answer("_questShiftMoney") { IsHead = true, ChildDialog = SendOff("_questShiftBank") }))
        {
            Actions = new Dictionary<string, BaseNpcActionAsset> { [Listen] = new ListenActionAsset() },
        },
        new(Vera, At("door"), Go("_questSoupDoor", "_questOnMyWay")),
        new(Vera, At("soup"), new("_questSoup",
            new Answer("_questSoupLate") { IsHead = true, ChildDialog = new("_questSoupSit", End("_questSoupThanks") with { AnswerId = Sit }) { IsBackHided = true } }))
        {
            Actions = new Dictionary<string, BaseNpcActionAsset> { [Sit] = new ListenActionAsset() },
        },
        .. Guests.Skip(1).Select(static guest => new HostTalk(guest, At($"guest {guest}"), Go($"_questGuest{guest}", "_questGuestThanks"))),
    ];

    /// <summary>Who sits at the table, the hostess first. The ninth bowl is the player's.</summary>
    public static IReadOnlyList<uint> Guests { get; } = [Vera, Toby, 3, 4, Mabel, 6, 7, 8];

    private static Answer MissingUncle => new("_questVeraUncle");

    private static Answer WetClothes => new("_questVeraGull") { IsHead = true, ChildDialog = new("_questVeraBox", Promise) { IsBackHided = true } };

    /// <summary>The step is over with it, and paid: not before her last word.</summary>
    private static Answer Promise => End("_questVeraThanks") with { AnswerId = Listen };

    /// <summary>Leads on to a phrase that has one answer.</summary>
    private static Answer Next(string answer, string phrase, Answer next) => new(answer) { IsHead = true, ChildDialog = new(phrase, next) { IsBackHided = true } };

    /// <summary>The last thing they say.</summary>
    private static DialogPart Go(string phrase, string answer) => new(phrase, End(answer)) { IsBackHided = true };

    /// <summary>The same where the world has to know that all of it was heard.</summary>
    private static DialogPart SendOff(string phrase) => new(phrase, End("_questOnMyWay") with { AnswerId = Listen }) { IsBackHided = true };

    private static Answer End(string answer) => new(answer) { IsHead = true, IsExit = true };
}
