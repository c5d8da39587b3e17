// Stands in for a payment service: an order that is signed counts as paid once its page is opened in a browser.
#pragma once

#include <set>

#include "sample/server/Tables.h"
#include "sample/server/Topic.h"

namespace sample {

class Recharge : public Topic {
 public:
  static constexpr char path[] = "/Pay/Checkout/GenOrder";

  using Topic::Topic;
  /// To the query of a request for that path.
  std::string answer(const std::string& query);

 private:
  bool isSigned(const engine::Json& order) const;

  const engine::Json settings_ = readData("world/shop.json");
  std::set<std::string> paid_;  // signatures, so that a page that is loaded again brings nothing
};

}  // namespace sample
