using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.Inventory;

namespace Korvane.Scenarios.Visiting;

public sealed class BagTests
{
    private const uint Soup = 4, StripedTee = 1702;

    [Fact]
    public void A_bag_is_opened_sorted_worn_eaten_from_and_emptied_by_hand()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say($"give {Soup} 5");
        visit.Say($"give {StripedTee}");
        visit.Say("hunger 60");
        visit.Hands.Key("i");
        visit.RunUntil(() => Cells().Length == 40 && Cell(Soup)?.Data?.Count == 5);

        // Thrown into another cell, it stays there.
        Drag(Cell(Soup)!, Cells()[20]);
        visit.RunUntil(() => Cells()[20].Data?.Item.Id == Soup);

        Choose(Cell(Soup)!, "_itemEat");
        visit.RunUntil(() => Cell(Soup)!.Data!.Count == 4);
        Choose(Cell(StripedTee)!, "_bagWear");
        visit.RunUntil(() => visit.Host.Get<Quillon.Network.NetworkClient>().LocalPlayer!.Object.Get<CustomizationBehaviour>()
            .Clothes.GetValueOrDefault(EGeometry.Shirt).Id == StripedTee);

        Choose(Cell(Soup)!, "_bagDrop");
        visit.Click("_bagDrop");
        visit.RunUntil(() => Cell(Soup) is null && visit.Host.Scenes.Find<NetworkInventoryDropItem>() is not null);
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.Hands.Find("_bagTitle") is null);
        visit.See("_offerPickUp");
        visit.Hands.Key("e");
        visit.RunUntil(() => visit.Host.Scenes.Find<NetworkInventoryDropItem>() is null);

        void Drag(InventoryItemUIElement cell, InventoryItemUIElement target)
        {
            var (from, to) = (cell.Center, target.Center);
            visit.Hands.Move(from.X, from.Y);
            visit.Hands.Press(true);
            for (var share = 0.25f; share <= 1; share += 0.25f)
                visit.Hands.Move(float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, share));
            visit.Hands.Press(false);
        }

        void Choose(InventoryItemUIElement cell, string what)
        {
            visit.Hands.Click(cell);
            visit.Click(what);
        }

        InventoryItemUIElement? Cell(uint id) => Cells().FirstOrDefault(cell => cell.Data?.Item.Id == id);

        InventoryItemUIElement[] Cells() => visit.Host.Scenes.Find<CellGrid>()?.Cells.ToArray() ?? [];
    }
}
