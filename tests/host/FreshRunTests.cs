/*
 * Checks that a body which sleeps for a minute is ended after its one-second limit, with its name
 * in the exception.
 */
using Xunit;

public sealed class FreshRunTests
{
    [Fact]
    public void A_run_that_hangs_is_ended_and_fails_with_its_name()
    {
        var fault = Assert.Throws<TimeoutException>(static () => FreshRun.Within(TimeSpan.FromSeconds(1), Hang));
        Assert.Contains("FreshRunTests.Hang()", fault.Message);
    }

    private static void Hang() => Thread.Sleep(TimeSpan.FromMinutes(1));
}
