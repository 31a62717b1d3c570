/*
 * Reads a small entitlement record and checks how rights are counted, listed and searched by
 * symbol and specialized value.
 */
using Entitlements;

namespace Tests.Features.Fleets;

public class EntitlementTests : GameTest
{
    [Fact]
    public void RightsAreFoundByKindAndByWhatTheyApplyTo()
    {
        var info = Read<EntitlementInfo>("""
            {'granted': [
               {'symbol': 'gift', 'specialized': 'a', 'state': 'granted', 'history': [{'other': 1}, {'ecount': 12}, {'ecount': 13}]},
               {'symbol': 'gift', 'specialized': 'a'}, {'symbol': 'gift', 'specialized': 'b'}, {'symbol': 'gift'}],
             'claimed': [{'symbol': 'gift', 'state': 'claimed'}, {'symbol': 'pass', 'specialized': null}]}
            """);
        Assert.Equal((2, 1, 3), (info.CountGranted("gift", "a"), info.CountGranted("gift"), info.CountGrantedWithoutSpec("gift")));
        Assert.Equal(["gift", "gift:a", "gift:b"], info.GetGranted().Order());
        // Repeated rights collapse into one key of symbol and specialized value; "pass" joins from
        // the claimed list, and its null adds no suffix.
        Assert.Equal(["gift", "gift:a", "gift:b", "pass"], info.GetOwned().Order());
        Assert.True(info.HasGranted("gift") && info.HasGranted("gift", "b") && !info.HasGranted("gift", "c") && info.HasClaimed("pass"));
        // The first history entry lacks ecount, so the next one answers with 12, ahead of the
        // later 13.
        Assert.Equal("12", info.FindOwnedDetailed("gift")!.GetParam("ecount"));
        Assert.False(new EntitlementInfo().HasGranted("gift"));
    }
}
