/*
 * Checks how custom events are batched, kept in the preferences and sent. Events wait until a
 * server is set and then go as one JSON array, either when the batch limit is reached or after a
 * delay; SendImmediate bypasses the batch. Tests read the last report still in flight and don't
 * wait for its answer.
 */
using System.Text;
using System.Text.Json.Nodes;
using CorvaneEngine;

namespace Tests.Platform;

/// <summary>Events that are kept, and sent together.</summary>
public sealed class CustomEventTests : GameTest
{
    private static string Stored => Preferences.GetText("qvm_customEventBatch");

    private static HttpRequest? Sent => Http.InFlight.LastOrDefault(request => request.Address.Contains("report/"));

    [Fact]
    public void EventsWaitForAServerAndGoTogether()
    {
        LoadConfig();
        // The limit of 3 is reached by the stored "boot" and the two "tea" events, so the last
        // Send triggers the request.
        ConfigFromServer.Instance.custom_event_batch_batch_limit = 3;
        new CustomEvent("boot").Value("a").Category("Küche & Co").Value("b").Send();
        Assert.Null(Sent);
        var kept = JsonNode.Parse(Stored)!.AsArray().Single()!.AsObject();
        // Setting a value twice leaves one "v", the later "b".
        Assert.Equal("e v c time", string.Join(' ', kept.Select(pair => pair.Key)));

        // As at the next start.
        CustomEventBatchManager.Reset();
        CustomEvent.SetServer(Server.Address, 7, "p1", 42);
        new CustomEvent("tea").Value(3).Send();
        Assert.Null(Sent);
        new CustomEvent("tea").Send();
        Assert.Equal($"{Server.Address}report/custom_batch/7/p1/42?blah=blah", Sent!.Address);
        var sent = JsonNode.Parse(Encoding.ASCII.GetString(Sent.Body!))!.AsArray();
        // Text values go under "v" and numbers under "vi". The body is read as ASCII, so the
        // umlaut survives just because it is escaped in the JSON. Once sent, the stored list is
        // empty again.
        Assert.Equal(("b", "Küche & Co", 3, "[]"), ((string)sent[0]!["v"]!, (string)sent[0]!["c"]!, (int)sent[1]!["vi"]!, Stored));
    }

    [Fact]
    public void WhatIsLeftGoesAfterADelay()
    {
        LoadConfig();
        ConfigFromServer.Instance.custom_event_batch_delay_period = 2;
        new CustomEvent("boot").Send();
        CustomEvent.SetServer(Server.Address, 7, "p1", 42);
        // These frames stay short of the delay of 2 seconds, so nothing may be in flight yet.
        Frames(110);
        Assert.Null(Sent);
        RunUntil(() => Sent is not null);
    }

    [Fact]
    public void OneAloneNamesItsValuesInTheAddress()
    {
        CustomEvent.SetServer(Server.Address, 7, "p1", 42);
        new CustomEvent("boot").Category("start").Send();
        new CustomEvent("boot").Category("start").SendImmediate();
        Assert.Equal($"{Server.Address}report/custom/7/p1/42?e=boot&c=start", Sent!.Address);
        // Reserved characters must be escaped, or "&" would start a new parameter and "+" could be
        // read as a space.
        new CustomEvent("a&b").Value("1+1").SendImmediate();
        Assert.EndsWith("?e=a%26b&v=1%2B1", Sent!.Address);
    }
}
