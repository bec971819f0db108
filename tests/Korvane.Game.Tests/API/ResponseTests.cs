/*
 * Checks how JSON answers are read and how refusals become text keys. The bodies go through
 * Helper.DeserealizeJsonString, and the outcome is compared either as a key from ApiErrorKeys or
 * by what could be read.
 */
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;

namespace Korvane.Game.Tests.API;

public sealed class ResponseTests
{
    /// <summary>
    /// The order of choice is a known code, then field errors or messages, then the unknown-error
    /// key, and last the caller's fallback, which also serves when the body can't be read.
    /// </summary>
    [Theory]
    [InlineData("{\"error\":\"bad_credentials\",\"messages\":\"no\"}", "_apiErrorBadCredentials", Label = "a known code wins")]
    [InlineData("{\"error\":\"strange\"}", "_apiErrorUnknown")]
    [InlineData("{\"error\":\"strange\",\"errors\":{\"login\":[\"x\"]}}", "_apiErrorIncorrectValue", Label = "fields explain an unknown code")]
    [InlineData("{\"messages\":[\"a\",\"b\"]}", "_apiErrorIncorrectValue")]
    [InlineData("{\"error\":false}", "fallback", Label = "a plain false is no error")]
    [InlineData("{\"errors\":{}}", "fallback")]
    [InlineData("[]", "fallback", Label = "a record can't be read from a list")]
    public void What_a_refusal_reads_like(string body, string expected) =>
        Assert.Equal(expected, ApiErrorKeys.ResolveResponse(Helper.DeserealizeJsonString<BaseResponse>(body), "fallback"));

    [Fact]
    public void A_taken_login_is_a_taken_name_when_a_character_is_made()
    {
        // The same code gets two keys, depending on whether the answer belongs to the making of a
        // character.
        var response = new PlayerCreateResponse { Error = ApiErrorCodes.AccountAlreadyExists };
        Assert.Equal("_donationNameTaken", ApiErrorKeys.ResolvePlayerCreate(response, ""));
        Assert.Equal("_apiErrorAccountExists", ApiErrorKeys.ResolveResponse(response, ""));
    }

    /// <summary>
    /// One bad character spoils the whole list: the count is null, not 0, just as when the data is
    /// missing. A null is fine for the hair, the fraction and the like, but not for the skin.
    /// </summary>
    [Theory]
    [InlineData("{\"data\":[{\"id\":1,\"skin\":{\"hair_id\":null},\"fraction\":null,\"balances\":{\"cash_balance\":5}}]}", 1)]
    [InlineData("{\"data\":[{\"id\":1,\"skin\":null}]}", null, Label = "a look is never null")]
    [InlineData("{\"data\":[{\"id\":-1}]}", null, Label = "numbers keep their range")]
    [InlineData("{}", null)]
    public void Characters(string body, int? count) =>
        Assert.Equal(count, Helper.DeserealizeJsonString<PlayerListResponseWrapper>(body).PlayerListResponse?.Count);

    /// <summary>
    /// The doubled braces come out as single ones, so "[]" gives {"x":{"data":[]}}. A list with
    /// something in it can't be read as an inventory.
    /// </summary>
    [Theory]
    [InlineData("null", true)]
    [InlineData("[]", true, Label = "an empty list stands for an empty inventory")]
    [InlineData("{\"items\":[{\"id\":2,\"count\":1}]}", true)]
    [InlineData("[{}]", false)]
    public void Inventories(string data, bool isReadable) => Assert.Equal(isReadable,
        Helper.DeserealizeJsonString<Dictionary<string, InventoryResponseWrapper>>($"{{\"x\":{{\"data\":{data}}}}}") is not null);

    /// <summary>
    /// A boolean takes .NET's spelling with a capital, a number keeps its digits, and a text loses
    /// its quotes.
    /// </summary>
    [Theory]
    [InlineData("true", "True")]
    [InlineData("1", "1")]
    [InlineData("\"yes\"", "yes")]
    public void Shadows_come_in_any_form(string value, string expected) => Assert.Equal(expected,
        Helper.DeserealizeJsonString<DeviceGraphicsResponse>($"{{\"graphics\":2,\"shadows\":{value}}}")?.Shadows);
}
