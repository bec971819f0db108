/*
 * Plays the opening quests through the interface, as a visitor who clicks, presses keys and waits.
 * MeetVera, Dress and EatPie have to run in this order, since each ends by looking for the quest
 * that the next one works on.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.Map.PathService;

namespace Korvane;

/// <summary>The whole first day, step by step with what the game has. Only the long walks are spared.</summary>
public sealed class FirstHour(Visitor visitor)
{
    private const uint Pie = 2, Letter = 320;

    public void MeetVera()
    {
        visitor.See("_quest_vera");
        visitor.Say("meet 1");
        Offered("_offerTalk", "e");
        visitor.Click("_questVeraGull");
        visitor.Click("_questVeraThanks");
        visitor.See("_quest_outfit");
    }

    public void Dress()
    {
        visitor.Say("enter cafe_1");
        // The interior has to exist before its matrix is read below, which turns a spot inside it
        // into a place in the world.
        visitor.RunUntil(() => visitor.Host.Scenes.Find<Interior>() is not null);
        visitor.Read();
        visitor.RunTo(Vector3.Transform(new(-0.2f, 0, -2.8f), visitor.Host.Scenes.Find<Interior>()!.Transform.WorldMatrix));
        Offered("_questBoxOpen", "e");
        visitor.Click("_bagWear");
        visitor.Click("_questOutfitHungry");
        visitor.Click("_questOnMyWay");
        visitor.See("_quest_pie");
    }

    public void EatPie()
    {
        visitor.Say("shop shop_1");
        for (var i = 0; i < 2; i++)
        {
            visitor.Click("_item2");
            visitor.Click("_shopCash");
            visitor.Run(1);
        }

        visitor.Hands.Key("escape");
        // The shop must be gone before the key for the bag is pressed.
        visitor.RunUntil(() => visitor.Hands.Find("_shopCash") is null);
        visitor.Hands.Key("i");
        ClickCell(Pie);
        visitor.Click("_itemEat");
        visitor.See("_quest_kettle");
        visitor.Hands.Key("i");
    }

    /// <summary>A thing in the bag, or in whatever is open beside it.</summary>
    private void ClickCell(uint item)
    {
        // Searched anew at each call, so the click gets the cell as it is then, not as it was
        // during the wait. Empty cells have no Data and never match.
        InventoryItemUIElement? Find() => visitor.Host.Scenes.FindAll<CellGrid>().SelectMany(static grid => grid.Cells).FirstOrDefault(cell => cell.Data?.Item.Id == item);
        visitor.RunUntil(() => Find() is not null);
        visitor.Read();
        visitor.Hands.Click(Find()!);
    }

    private void Offered(string key, string press)
    {
        // Being shown isn't enough: the key is pressed only once the offer can be used.
        visitor.RunUntil(() => visitor.Hands.Find(key) is { IsInteractable: true });
        visitor.Read();
        visitor.Hands.Key(press);
    }
}
