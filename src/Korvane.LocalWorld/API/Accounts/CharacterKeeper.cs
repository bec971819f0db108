/*
 * Answers the web requests about an account's characters: describe the account, list, create and
 * dress. Each handler runs through For, which finds the account by the request's token and refuses
 * before the handler starts if there is none. Creation is a single deal that joins payment, the
 * new record and the first belongings; the look comes in a later request to Dress. WorldFaults can
 * bend the answers to imitate a back end with several servers or a late list.
 */
using Korvane.Content.Menu;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.Game.Core.Money;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.API.Web;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Shows an account its characters and makes new ones.</summary>
internal sealed class CharacterKeeper(
    AccountBook book, Deals deals, Purses purses, Stores stores, AccountRules rules, WorldFaults faults) : IWebRoutes
{
    private readonly HintServiceConfig _fields = new();
    /// <summary>
    /// Ids that the next fitting list leaves out, filled only while ListsLate is set.
    /// </summary>
    private readonly HashSet<uint> _unlisted = [];

    public void Map(IEndpointRouteBuilder routes)
    {
        var api = routes.MapGroup("api");
        api.MapGet(Source.ApiEndpointUsersMe, (HttpRequest request) => For(request, Describe));
        api.MapGet(Source.ApiEndpointUsersPlayers, (HttpRequest request, int? server_id) =>
            For(request, account => List(account, server_id)));
        api.MapPost(Source.ApiEndpointUsersPlayers, (HttpRequest request, Body<PlayerCreateData> body) =>
            For(request, account => Create(account, body.Value)));
        api.MapPost(Source.ApiEndpointUsersPlayersSkinCreate, (HttpRequest request, Body<PlayerSkinCreateData> body) =>
            For(request, account => Dress(account, body.Value)));
    }

    private IResult For(HttpRequest request, Func<StoredAccount, IResult> answer) =>
        book.FindVisitor(request) is { } account ? answer(account) : Answer.RefuseToken();

    /// <summary>
    /// The same gate for handlers that have to wait for the disk.
    /// </summary>
    private async Task<IResult> For(HttpRequest request, Func<StoredAccount, Task<IResult>> answer) =>
        book.FindVisitor(request) is { } account ? await answer(account) : Answer.RefuseToken();

    private IResult Describe(StoredAccount account) => Answer.With(new AccountResponseWrapper([new AccountResponse
    {
        Id = account.Id,
        Login = account.Login,
        Email = account.Email,
        PlayersCount = book.CharactersOf(account).Count(),
        HardCurrency = account.HardCurrency,
    }]));

    /// <summary>
    /// Remove both asks and forgets, so a new character is missing from one list and present in the
    /// next. The server is compared first, so a list for another server does not use up the mark.
    /// </summary>
    private IResult List(StoredAccount account, int? serverId) => Answer.With(new PlayerListResponseWrapper(
        [.. book.CharactersOf(account).Where(character => (serverId is null || character.ServerId == serverId) && !_unlisted.Remove(character.Id))]));

    private async Task<IResult> Create(StoredAccount account, PlayerCreateData data)
    {
        // Check gives null for a good value and something else for a bad one.
        if (FieldRules.Check(EInputFieldItemType.CharacterName, data.FirstName, _fields) is not null
            || FieldRules.Check(EInputFieldItemType.CharacterSurname, data.LastName, _fields) is not null)
            return Answer.Refuse(ApiErrorCodes.IncorrectValue);
        if (data.ServerId != ConnectionKeeper.ServerId && !faults.HasManyWorlds)
            return Answer.Refuse(ApiErrorCodes.ServerNotFound);
        // Who asks again never heard the first answer.
        if (book.CharactersOf(account).FirstOrDefault(character => character is { Skin.Gender: null } && character.ServerId == data.ServerId
            && character.FirstName == data.FirstName && character.LastName == data.LastName) is { } made)
            return Answer.With(new PlayerCreateResponse { Id = (int)made.Id });
        // Comes after the search for a repeated request, because the character made by the first
        // one would itself make the name taken.
        if (book.IsNameTaken(data))
            return Answer.Refuse(ApiErrorCodes.AccountAlreadyExists);

        // Counted for each server on its own.
        var count = book.CharactersOf(account).Count(character => character.ServerId == data.ServerId);
        // Reads as (count == FreeCharacters) != IsDonate. With 3 free ones, counts 0 to 2 pass
        // only unpaid, 3 passes only as paid, and 4 or more is refused. A client that has the
        // wrong idea of the price is thus turned away instead of charged by surprise.
        if (count > rules.FreeCharacters || count == rules.FreeCharacters != data.IsDonate)
            return Answer.Refuse(ApiErrorCodes.CharacterLimitReached);

        var character = new PlayerResponseBase
        {
            Id = book.TakeId(),
            UserId = account.Id,
            ServerId = data.ServerId,
            FirstName = data.FirstName,
            LastName = data.LastName,
            Lvl = 1,
            Balances = new BalanceData { Cash = rules.StartingCash, Bank = rules.StartingBank, Phone = rules.StartingPhone },
        };
        var (owner, newcomer) = (Holder.Account(account.Id), Holder.Character(character.Id));
        // The character enters the book only inside the deal, and the step also carries the way to
        // remove it again.
        var birth = new Step(Holder.City, newcomer, () => () => book.Remove(newcomer), static () => null, () =>
        {
            book.Add(character);
            return null;
        });
        // Payment stands first, and the birth before the things, since these move to the newcomer.
        // A free character pays 0, so both kinds take the same steps.
        Step[] steps =
        [
            purses.PayKv(owner, Holder.City, data.IsDonate ? rules.PaidCharacterPrice : 0), birth,
            .. rules.StartingThings.Select(thing => stores.Move(Holder.City, newcomer, thing)),
        ];
        // Null means that the deal is closed. Every refusal except missing money is reported as a
        // full disk.
        if (await deals.CloseAsync(new(owner, Verb.Bought, "character"), steps) is { } refusal)
            return Answer.Refuse(refusal.Result == EResult.NotEnoughMoney ? ApiErrorCodes.InsufficientFunds : ApiErrorCodes.DiskFull);

        if (faults.ListsLate)
            _unlisted.Add(character.Id);
        return Answer.With(new PlayerCreateResponse { Id = (int)character.Id });
    }

    private async Task<IResult> Dress(StoredAccount account, PlayerSkinCreateData data)
    {
        // Searching only the account's own characters makes somebody else's id look like one that
        // does not exist.
        if (book.CharactersOf(account).FirstOrDefault(character => character.Id == data.Id) is not { } character)
            return Answer.Refuse(ApiErrorCodes.PlayerNotFound);
        // A look alone does not bar a change: until LastSeen is set, the player may send another
        // one.
        if (!Newcomers.IsOffered(data) || character is { Skin.Gender: not null, LastSeen: not null }) // who has been in the city pays for a new face
            return Answer.Refuse(ApiErrorCodes.IncorrectValue);

        // Kept so that a failed save can put it back; otherwise the game would show a skin that
        // the disk does not have.
        var before = character.Skin;
        character.Skin = data.ToPlayerSkin();
        if (!await book.KeepAsync(Holder.Character(character.Id)))
        {
            character.Skin = before;
            return Answer.Refuse(ApiErrorCodes.DiskFull);
        }

        return Answer.With(new PlayerSkinCreateResponse { Success = true, Id = (int)data.Id });
    }
}
