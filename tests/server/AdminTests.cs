/*
 * Checks over HTTP that the admin commands answer 403 to a player without the right and 401 to a
 * caller who isn't signed in, and that impossible values get 400. Each test starts a server of its
 * own.
 */
using System.Net;

namespace Tests.Server;

public class AdminTests
{
    [Theory]
    [InlineData("admin/give_item?archetype_id=1&quantity=1")]
    [InlineData("admin/give_currency?honor=1")]
    [InlineData("admin/give_all_crew")]
    [InlineData("admin/cause_error")]
    public async Task Only_those_with_the_right_are_heard(string path)
    {
        await using var server = await TestServer.StartAsync();
        Assert.Equal(HttpStatusCode.Forbidden, (await server.GetRawAsync(path)).StatusCode);
        Assert.Equal(HttpStatusCode.Forbidden, (await server.PostRawAsync("admin/daily_free_pull_reset")).StatusCode);
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.Http.GetAsync(path)).StatusCode);
    }

    [Theory]
    [InlineData("admin/give_currency?honor=-99999999")]
    [InlineData("admin/give_currency?premium_earnable=2147483647")]
    [InlineData("admin/give_character_xp?xp=-5")]
    [InlineData("admin/give_item?archetype=nothing&quantity=1")]
    public async Task What_cannot_be_is_refused(string path)
    {
        // The player has to be a veteran here, otherwise the answer would be Forbidden before the
        // values are looked at.
        await using var server = await TestServer.StartAsync(new() { NewPlayersAreVeterans = true });
        Assert.Equal(HttpStatusCode.BadRequest, (await server.GetRawAsync(path)).StatusCode);
    }
}
