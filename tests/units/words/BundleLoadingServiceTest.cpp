/*
 * Loads a bundle by name, adds a file to its folder and checks that the next load returns the same
 * bundle with the file in it.
 */
#include "units/words/BundleLoadingService.h"

#include <gtest/gtest.h>

#include "support/AssetsFolder.h"
#include "support/FailureOf.h"

namespace Quillo {
namespace {

TEST(BundleLoadingService, SharesOneBundleThatOpensAgain) {
    AssetsFolder assets;
    BundleLoadingService service;
    Services::DiskBundle& bundle = service.Load("words");
    EXPECT_FALSE(bundle.Contains("dog")) << "it isn't there yet";
    assets.Put("bundles/android/words/dog.ogg", "");
    EXPECT_EQ(&service.Load("words"), &bundle);
    EXPECT_TRUE(bundle.Contains("dog"));
    // The reference isn't used after this; the bundle is asked for anew.
    service.Unload("words");
    EXPECT_TRUE(service.Load("words").Contains("dog"));
    EXPECT_EQ(FailureOf([&] { service.Unload("phrases"); }), "Bundle not registered with service: phrases");
}

} // namespace
} // namespace Quillo
