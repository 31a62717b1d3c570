/*
 * Signs in as a risen captain at two levels and expects that same level and an empty server log.
 */
using Tests.Server;

namespace Tests;

public sealed class RisenTests : GameTest
{
    [Theory]
    [InlineData(5)]
    [InlineData(25)]
    public void ACaptainWhoRoseIsThereInTheMorning(int level)
    {
        LoadConfig();
        SignInAsRisen(level);
        Assert.Equal(level, Character.Get.level);
        Assert.Empty(ServerLog);
    }
}
