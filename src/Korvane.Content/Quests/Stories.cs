/*
 * Builds the table of quests as a tree: a story holds parts, and a part holds steps. Part and Step
 * derive the text keys from the id, so a new id needs matching texts. Lighthouse is a single step
 * that stands at the top level without parts.
 */
using Korvane.Content.Audio.Effects;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Quest.Handler;
using Quillon;

namespace Korvane.Content.Quests;

/// <summary>All stories, in the order in which players live them. The world says when a step is done.</summary>
public static class Stories
{
    public const string FirstDay = "first_day", Lighthouse = "lighthouse";

    private const string Bag = "Shared/Inventory", Phone = "Shared/Phone";

    /// <summary>
    /// Money is set on the steps alone: arrival pays 300 in all, wheels 700 and harbour 5,000,
    /// which makes 6,000 for the first day.
    /// </summary>
    public static QuestsTable Table { get; } = new(
        new Quest
        {
            Id = FirstDay, NameLocalizeKey = "_quest_first_day", Color = Color.FromHex("FFB454"), Icon = MaterialIconKind.WeatherSunsetUp, HandlerConfig = new RowQuestHandlerConfig(),
            SubQuests =
            [
                Part("arrival", Step("vera", 200, 10), Step("outfit", 0, 10), Step("pie", 100, 20, key: Bag, sound: StreetSounds.Gull)),
                Part("wheels", Step("kettle", 0, 20, key: Phone), Step("theory", 300, 30), Step("fuel", 400, 20, times: 10)),
                Part("harbour", Step("shift", 1_000, 30, times: 10), Step("wages", 0, 10, times: 300, key: Phone), Step("soup", 4_000, 30)),
            ],
        },
        Step(Lighthouse, 500, 20, Color.FromHex("58A6E8")));

    /// <summary>
    /// Takes steps in the order given, and sets neither a reward nor a description for the part
    /// itself.
    /// </summary>
    private static Quest Part(string id, params Quest[] steps) =>
        new() { Id = id, NameLocalizeKey = $"_quest_{id}", HandlerConfig = new RowQuestHandlerConfig(), SubQuests = steps };

    /// <param name="key">The action that the step teaches.</param>
    /// <param name="times">1 for what isn't counted.</param>
    private static Quest Step(string id, uint money, uint experience, Color color = default, string? key = null, long times = 1, string? sound = null) => new()
    {
        Id = id, NameLocalizeKey = $"_quest_{id}", DescriptionLocalizeKey = $"_quest_{id}Info", Color = color, Icon = MaterialIconKind.LighthouseOn, KeyAction = key, EndSound = sound,
        IsGpsAvailable = true, Reward = new(money, experience), HandlerConfig = times > 1 ? new CountQuestHandlerConfig(times) : new StepQuestHandlerConfig(),
    };
}
