/*
 * Checks the tables and trees of quests without a running world. The validator has to accept the
 * real stories and name each fault of a broken table. The other tests follow stored progress: rows
 * are read into snapshots, a snapshot is applied to a tree, the active node is resolved from it,
 * and states of one quest in several stories are folded into one.
 */
using Korvane.Content.Quests;
using Korvane.Game.API.Response;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Quest.Handler;
using Korvane.Game.Meta.Quest.Tree;
using static Korvane.Game.Meta.Quest.EQuestState;

namespace Korvane.LocalWorld.Tests.Quests;

public sealed class QuestTreeTests
{
    [Fact]
    public void The_stories_of_the_game_can_be_played() => Assert.Empty(QuestsTableValidator.Validate(Stories.Table));

    [Fact]
    public void Faults_of_a_table_are_named()
    {
        var (row, step) = (new RowQuestHandlerConfig(), new StepQuestHandlerConfig());
        // The array is handed over empty and filled afterwards, as the quest can only contain
        // itself once it exists.
        var own = new Quest?[1];
        var circle = new Quest { Id = "circle", HandlerConfig = row, SubQuests = own };
        own[0] = circle;
        var errors = QuestsTableValidator.Validate(new(
            null, new Quest { Name = "Nobody" }, new Quest { Id = "twice", Name = "One", HandlerConfig = step }, new Quest { Id = "twice", Name = "Two" }, circle,
            new Quest { Id = "gap", HandlerConfig = row, SubQuests = [new Quest { Id = "a" }, null] },
            new Quest { Id = "twins", HandlerConfig = row, SubQuests = [new Quest { Id = "a" }, new Quest { Id = "a" }] },
            new Quest { Id = "leaf", HandlerConfig = step, SubQuests = [new Quest { Id = new string('x', 187), HandlerConfig = step }] }));

        // The validator goes on after each fault: first come those of the table's entries, then
        // those of the trees, so "Nobody" is named twice. The last key has 5 characters for
        // "leaf/" and 187 for the id, which makes 192, one more than allowed.
        Assert.Equal(
        [
            "Quests table has a null entry at index 0",
            "Quest asset 'Nobody' has an empty Id",
            "Quest id 'twice' is used by 2 assets: One, Two",
            "Quest 'Nobody' has an empty Id (parent node '<root>')",
            "Quest node 'twice' has no HandlerConfig",
            "Quest tree 'circle' contains a cycle: 'circle' is its own ancestor",
            "Quest 'gap' has a null sub quest at index 1",
            "Quest 'twins' references sub quest 'a' more than once, which collides on node key",
            "Quest node 'leaf' has 1 sub quests but uses leaf handler StepQuestHandlerConfig",
            $"Quest node key 'leaf/{new string('x', 187)}' is 192 characters long, which exceeds the persisted id limit of 191",
        ], errors);
    }

    /// <summary>
    /// InProgress wins over Finished, Finished over Broken, and Broken over None. The last part of
    /// the key must match as a whole: "r/x2" says nothing about "x".
    /// </summary>
    [Theory]
    [InlineData("r/x Broken, s/x Finished", Finished)]
    [InlineData("r/x Finished, s/x InProgress", InProgress)]
    [InlineData("r/x None, s/x Broken", Broken)]
    [InlineData("r/x2 InProgress", None)]
    public void A_quest_in_several_stories_has_one_state(string nodes, EQuestState expected)
    {
        var states = nodes.Split(", ").Select(static node => node.Split(' '))
            .ToDictionary(static node => node[0], static node => new QuestNodeState(Enum.Parse<EQuestState>(node[1]), 0, 0));

        Assert.Equal(expected, QuestStateResolver.Fold(states, "x"));
        Assert.Equal(None, QuestStateResolver.Fold(states, ""));
    }

    [Fact]
    public void A_story_is_found_again_as_it_was_left()
    {
        var tree = QuestTreeFactory.Build(Stories.Table.QuestsById[Stories.FirstDay]);
        // A tree that nobody has touched has nothing to store.
        Assert.Empty(tree.ToSnapshot().Nodes!);

        // Rows that are empty, have a blank id or belong to no story of the table are dropped,
        // which leaves one snapshot. Of the two rows for vera the later one counts, with Finished
        // and 7.
        var read = QuestSnapshotReader.Read(
        [
            null, new() { Id = " " }, Row("first_day", InProgress), Row("first_day/arrival/vera", InProgress), Row("first_day/arrival/vera", Finished, 7),
            Row("arrival", Finished), // as parts were once stored
            Row("nowhere/else", Finished), Row("first_day/gone", Finished),
        ], Stories.Table);
        // Apply gives back the keys that the tree doesn't have; the rest is taken over all the
        // same.
        Assert.Equal(["first_day/gone"], tree.Apply(Assert.Single(read)));

        Assert.True(tree.TryGetNode("first_day/arrival/vera", out var vera));
        Assert.Equal((Finished, 7), (vera.State, vera.StartValue));
        // With vera finished, the next step in the row is the active one, although no row was
        // stored for it.
        Assert.Equal("first_day/arrival/outfit", QuestActiveNode.Resolve([tree]));
        // Only first_day and vera are written again; the unknown key isn't carried along.
        Assert.Equal(2, tree.ToSnapshot().Nodes!.Count);

        static QuestsResponse Row(string id, EQuestState state, long? value = null) => new() { Id = id, Status = state, Value = value };
    }
}
