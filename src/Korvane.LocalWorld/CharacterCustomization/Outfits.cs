/*
 * Keeps what everybody sees on a player in step with two sources: the clothes in their inventory
 * and the set lent to them in Duty. Dress runs at each spawn, fills the inventory the first time
 * and subscribes to its changes. Wear, Lend and the uniform requests only replace the lent set.
 * All of these end in Show, which draws both sources, updates the mask flag and writes the
 * player's own clothes back to the character.
 */
using Korvane.Content.CharacterCustomization;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Customization.Uniform;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;

namespace Korvane.LocalWorld.CharacterCustomization;

/// <summary>Shows everybody what a player wears: their own clothes, and over them the uniform of a service while they are on duty.</summary>
public sealed class Outfits(WorldPlayers players, ICharacterBook characters, Stores stores, ConsoleWords words)
    : ICustomizationBehaviourRequests, IScopeStart
{
    private const uint PaddedVest = 1801;

    public void OnScopeStart()
    {
        players.Spawning += Dress;
        // Only the very delegate that Dress subscribed can be removed, which is why Duty keeps it.
        // A new lambda would match nothing, and the inventory would go on calling Show for
        // somebody who has left.
        players.Leaving += player => BagOf(player).ClothesChanged -= player.Visit<Duty>().Show;
        words.Add("armor", "armor 50: puts a vest on; 0 takes it off", call => WearVest(BagOf(call.Player), call.Whole(0)));
        // A word that names no uniform, such as "off", becomes null and so ends the duty.
        words.Add("uniform", "uniform police, uniform off: and medic, media, army, carry, farm", call =>
            Wear(call.Player, Enum.TryParse<Uniform>(call.Text(0), ignoreCase: true, out var uniform) ? uniform : null));
    }

    /// <param name="uniform">Null is off duty.</param>
    public void Wear(WorldPlayer player, Uniform? uniform) => Lend(player, uniform?.ToSet());

    /// <summary>Clothes that somebody wears over their own, such as for a quest, until they have others or none.</summary>
    public void Lend(WorldPlayer player, UniformSetData? clothes)
    {
        // Has to be set before Show, which reads it. There is one place for lent clothes, so a
        // quest's set replaces a uniform and the other way round.
        player.Visit<Duty>().Clothes = clothes;
        Show(player);
    }

    /// <summary>Nobody sees their own clothes.</summary>
    public static bool IsInUniform(WorldPlayer player) => player.Visit<Duty>().Clothes is not null;

    /// <summary>Nobody sees what they wear there until the uniform is off.</summary>
    public static bool IsCovered(WorldPlayer player, EGeometry part) =>
        player.Visit<Duty>().Clothes?.For(player.Get<SyncDataFromServer>().Gender).Any(thing => thing.Item.ClothesType == part) == true;

    public void SetUniform(CustomizationBehaviour look, string uniformId) => SetUniform(look, Uniforms.Config.Find(uniformId));

    public void SetUniform(CustomizationBehaviour look, UniformSetData? uniform)
    {
        // A look that belongs to no known player is left as it is.
        if (players.FindObject(look.NetworkObject.NetId) is { } player)
            Lend(player, uniform);
    }

    public void RemoveUniform(CustomizationBehaviour look) => SetUniform(look, uniform: null);

    public void SetModelHidden(CustomizationBehaviour look, bool isHidden) => look.Server.IsModelHidden = isHidden;

    private static void WearVest(IPlayerInventory bag, int durability)
    {
        // The vest goes into the player's own inventory, not over it like a uniform. Zero and
        // negative numbers both take it off.
        if (durability > 0)
            bag.EquipClothesItem(EGeometry.Armor, PaddedVest, InventoryCellMetadata.Create(new ArmorCellMetadata(durability, 0)), null);
        else
            bag.TryRemoveClothes(EGeometry.Armor, out _);
    }

    private IPlayerInventory BagOf(WorldPlayer player) => stores.OfCharacter(player.CharacterId);

    private void Dress(WorldPlayer player)
    {
        var bag = BagOf(player);
        if (characters.Find(player.CharacterId) is { } character)
        {
            player.Get<CustomizationBehaviour>().Server.BodySkinId = character.Skin.BodyVariant;
            // Only a character's first spawn copies the clothes from the skin. Later the inventory
            // decides, or things taken off would come back.
            if (player.State.Get<FirstClothes>() is { AreOn: false } first)
            {
                foreach (var (part, item) in character.Skin.GetClothes())
                    bag.EquipClothesItem(part, item.Id, item.Metadata, item.OwnerId);
                first.AreOn = true;
            }
        }

        player.Get<IPlayer>().Info.Inventory = bag;
        // Subscribed after the first clothes are on, so that a first spawn draws them once, below,
        // and not piece by piece.
        bag.ClothesChanged += player.Visit<Duty>().Show = () => Show(player);
        Show(player);
    }

    /// <summary>The menu shows people as they were last seen.</summary>
    private void Remember(WorldPlayer player, IPlayerInventory bag)
    {
        // Until the first clothes have been put on, the inventory doesn't yet hold what the skin
        // describes, and saving it would overwrite the only source of those clothes.
        if (characters.Find(player.CharacterId) is not { } character || !player.State.Get<FirstClothes>().AreOn)
            return;

        // Read from the inventory alone, so a uniform never ends up in the saved skin.
        var (look, worn) = (character.Skin.ToCreateData(player.CharacterId), bag.EquipData.GetClothesItems());
        foreach (var (part, item) in worn.Where(static piece => piece.Key != EGeometry.None))
            look = SkinCreateDraft.Wear(look, part, (int)item.Id, item.Metadata.Metadata);
        character.Skin = (look with { HairVariant = worn[EGeometry.Hair].Metadata.Metadata }).ToPlayerSkin();
    }

    private void Show(WorldPlayer player)
    {
        var bag = BagOf(player);
        player.Get<CustomizationBehaviour>().Show(bag.EquipData.GetClothesItems(), player.Visit<Duty>().Clothes);
        player.Get<NetworkNicknameProvider>().Server.HasMask = bag.HasIdentityHidingMask();
        Remember(player, bag);
    }

    private sealed class Duty
    {
        public UniformSetData? Clothes { get; set; }
        public Action? Show { get; set; }
    }

    private sealed class FirstClothes
    {
        public bool AreOn { get; set; }
    }
}
