/*
 * Steps of the HUD editor that can be taken back, each pairing a change to one item with its
 * opposite. Removed items are only hidden, so a command can keep its item and show it again.
 */
using Korvane.Game.Infrastructure.Command;
using Quillon.Messaging;

namespace Korvane.Game.UI.ItemViewManagement;

public readonly record struct ItemViewCommandMessage(ICommand? Command) : ICommandMessage;

/// <summary>What was done in the editor since it opened.</summary>
public sealed class ItemViewCommandService(ISubscriber<ItemViewCommandMessage> subscriber) : CommandService<ItemViewCommandMessage>(subscriber);

public interface IItemCommand : ICommand
{
    Item Item { get; }
}

public sealed record CreateCommand(Item Item) : IItemCommand
{
    public void Execute() => Item.Restore();
    public void Undo() => Item.Remove();
}

public sealed record DeleteCommand(Item Item) : IItemCommand
{
    /// <summary>
    /// An item thrown into the bin was moved back first, so Undo shows it where its drag began.
    /// </summary>
    public void Execute() => Item.Remove();
    public void Undo() => Item.Restore();
}

public sealed record MoveCommand(Item Item, Vector2 Delta) : IItemCommand
{
    public void Execute() => Item.Move(Delta);
    public void Undo() => Item.Move(-Delta);
}

/// <param name="Delta">What the item really took, not what it was offered.</param>
public sealed record ResizeCommand(Item Item, Vector2 Delta) : IItemCommand
{
    /// <summary>
    /// Enlarge doesn't test the bounds as Resize does, so Undo takes back exactly Delta.
    /// </summary>
    public void Execute() => Item.Enlarge(Delta);
    public void Undo() => Item.Enlarge(-Delta);
}
